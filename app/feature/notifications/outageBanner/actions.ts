import { createAction } from '@/core/store/action';
import type { ParsedRemoteConfig } from '@/feature/notifications/outageBanner/types';

export const fetchRemoteConfig = createAction('FETCH_REMOTE_CONFIG');
export const saveRemoteConfig = createAction<ParsedRemoteConfig>('SAVE_REMOTE_CONFIG');
