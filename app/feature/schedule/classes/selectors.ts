import * as User from '@/common/user/selectors';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import type { ClubClass } from '@/feature/schedule/classes/types';

const none: ClubClass[] = [];

/** Creates the selectors for the classic or the redesigned look. Both store the same data in separate slices. */
const buildSelectors = (slice: 'classes' | 'classesReimagine') => {
  const connectedLocations = (state: RootState) => state[slice].locations;

  /** Returns the member's own club, or the first club if there is none. */
  const getHomeLocation = (state: RootState) => {
    const { locations } = state[slice];
    const home = User.profile(state)?.locationID;
    return locations.find(({ locationID }) => locationID !== undefined && locationID === home) ?? locations.at(0);
  };

  /** Returns the selected club, or the member's own club. */
  const getSelectedLocation = (state: RootState) => state[slice].selectedLocation ?? getHomeLocation(state);

  /** Finds a class in all lists. */
  const find = (state: RootState, isWanted: (item: ClubClass) => boolean) => {
    const { classesByLocation, upcomingClasses, openedClasses } = state[slice];
    return [...Object.values(classesByLocation), upcomingClasses ?? none, Object.values(openedClasses)]
      .flat()
      .find(isWanted);
  };

  return {
    connectedLocations,
    getHomeLocation,
    getSelectedLocation,
    getExternalApplicationID: (state: RootState) => getSelectedLocation(state)?.externalApplicationID,

    /** `null` until the classes are loaded. */
    upcomingClasses: (state: RootState) => state[slice].upcomingClasses,
    /**
     * True while the clubs are being loaded (`ClassLoad.clubs`), or while the member's booking or place on the waitlist is being
     * changed (the `externalID` of the class).
     */
    inProgress: (state: RootState, load: number | string) => state[slice].inProgress[load] ?? false,
    infiniteScroll: (state: RootState) => state[slice].infiniteScroll,
    selectInfiniteScrollStatus: (state: RootState) => state[slice].infiniteScroll.status,
    /** Returns the status of a request: a `ClassLoad`, or the `externalID` of a class. */
    getStatus: (state: RootState, load: number | string) => state[slice].statuses[load] ?? defaultFetchStatus,
    brandedImage: (state: RootState) => state[slice].brandedImage,
    total: (state: RootState) => state[slice].total,
    listOf: (state: RootState) => state[slice].listOf,

    /** Returns the loaded classes of the selected club. */
    getClasses: (state: RootState) =>
      state[slice].classesByLocation[getSelectedLocation(state)?.externalApplicationID ?? ''] ?? none,
    find,
    /** Compare as strings, because a notification contains the id as a string and the store may contain a number. */
    getById: (state: RootState, eventID: number | string) =>
      find(state, ({ externalID }) => String(externalID) === String(eventID)),
    /** Returns the services that can pay for the class. `undefined` until they are loaded. */
    getPayingServices: (state: RootState, eventID: number | string) => state[slice].paidClassServices[eventID],
  };
};

export const FindAClass = buildSelectors('classes');
export const xolFindAClass = buildSelectors('classesReimagine');

/** Other features use these selectors of the classic look in both looks. */
export const { connectedLocations, getSelectedLocation, getExternalApplicationID } = FindAClass;
