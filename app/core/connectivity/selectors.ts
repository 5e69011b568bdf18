import type { RootState } from '@/core/store/state';

export const getConnectivityInfo = (state: RootState) => state.connectivityState.connectivityInfo ?? true;
