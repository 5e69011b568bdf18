import type { BusinessLocation } from '@/common/user/types';

/** The location that each client belongs to, by the client's user id, as far as it was asked. */
export type LocationState = { [userID: number]: BusinessLocation };

declare module '@/core/store/state' {
  interface RootState {
    location: LocationState;
  }
}
