import { loadingGroupSettings } from '@/common/group/actions';
import type { AppUpdateState } from '@/core/appUpdate/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

export const appUpdateReducer = createReducer<AppUpdateState>({ loading: false }, (builder) =>
  builder.addCase(loadingGroupSettings, (_, { payload }) => payload),
);

export const persist: SlicePersistence<AppUpdateState> = { notPersisted: true };
