import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveRemoteConfig } from '@/feature/notifications/outageBanner/actions';
import type { RemoteConfigState } from '@/feature/notifications/outageBanner/types';

export const persist: SlicePersistence<RemoteConfigState> = { notPersisted: true };

const initialState: RemoteConfigState = { outageBanner: { enabled: false, contents: '' }, banners: {} };

export const remoteConfigReducer = createReducer(initialState, (on) => {
  on.addCase(saveRemoteConfig, (_state, { payload }) => payload);
});
