/*
 * Defines the action that brings fetched flags to the reducer.
 */
import type { FeatureFlags } from '@/common/featureFlags/types';
import { createAction } from '@/core/store/action';

/**
 * The payload may be partial: flags that it lacks keep their values.
 */
export const updateFeatureFlag = createAction<FeatureFlags>('featureFlags/updateFeatureFlag');
