import type { BusinessLocation } from '@/common/user/types';

/** Each client's location by the client's user id, as far as it has been loaded. */
export type LocationState = { [userID: number]: BusinessLocation };

declare module '@/core/store/state' {
  interface RootState {
    location: LocationState;
  }
}
