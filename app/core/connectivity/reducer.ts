import { changeConnectionType, saveConnectivityState } from '@/core/connectivity/actions';
import type { ConnectionType, ConnectivityState } from '@/core/connectivity/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

export const connectivityStateReducer = createReducer<ConnectivityState>(
  { connectivityInfo: true },
  (builder) => builder.addCase(saveConnectivityState, (_, { payload }) => payload),
  'start',
);

export const connectionTypeReducer = createReducer<ConnectionType>(
  {},
  (builder) => builder.addCase(changeConnectionType, (_, { payload }) => payload),
  'start',
);

/** The connectivity slices describe the device and not the user, so they survive a sign-out. */
export const persist: SlicePersistence = { notPersisted: true, survivesSignOut: true };
