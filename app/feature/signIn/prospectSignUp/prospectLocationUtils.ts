import type { ProspectLocation } from '@/feature/signIn/prospectSignUp/types';
import { getUserLocation } from '@/platform/location/location';

export const prospectLocationUtils = {
  buildAddress: ({ address1, address2, city, zipCode, state, country }: ProspectLocation) =>
    [address1, address2, city, zipCode, state, country]
      .map((part) => part?.trim())
      .filter(Boolean)
      .join(', '),

  /** Calls `onPosition` only if the position is available and the user has allowed it. */
  async getUserLocation(onPosition: (latitude: number, longitude: number) => void) {
    const position = await getUserLocation();
    if (position) onPosition(position.latitude, position.longitude);
  },
};
