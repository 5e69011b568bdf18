import { createReducer } from '@/core/store/reducer';
import { savePushToken } from '@/feature/notifications/pushes/actions';
import type { DeviceState } from '@/feature/notifications/pushes/types';

const initialState: DeviceState = { token: '' };

export const deviceReducer = createReducer(initialState, (on) => {
  on.addCase(savePushToken, (_, { payload }) => ({ token: payload }));
});
