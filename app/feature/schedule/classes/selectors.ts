import * as User from '@/common/user/selectors';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import type { ClubClass } from '@/feature/schedule/classes/types';

const none: ClubClass[] = [];

/** The two looks keep the same in slices of their own. */
const buildSelectors = (slice: 'classes' | 'classesReimagine') => {
  const connectedLocations = (state: RootState) => state[slice].locations;

  /** The member's own club, or else the first one. */
  const getHomeLocation = (state: RootState) => {
    const { locations } = state[slice];
    const home = User.profile(state)?.locationID;
    return locations.find(({ locationID }) => locationID !== undefined && locationID === home) ?? locations.at(0);
  };

  /** The club that was chosen to book at, or else the own one. */
  const getSelectedLocation = (state: RootState) => state[slice].selectedLocation ?? getHomeLocation(state);

  /** A class, wherever it is kept. */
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

    /** Nothing as long as they haven't come. */
    upcomingClasses: (state: RootState) => state[slice].upcomingClasses,
    inProgress: (state: RootState) => state[slice].inProgress,
    infiniteScroll: (state: RootState) => state[slice].infiniteScroll,
    selectInfiniteScrollStatus: (state: RootState) => state[slice].infiniteScroll.status,
    /** How the load went: a `ClassLoad`, or that of the class with this `externalID`. */
    getStatus: (state: RootState, load: number | string) => state[slice].statuses[load] ?? defaultFetchStatus,
    brandedImage: (state: RootState) => state[slice].brandedImage,
    total: (state: RootState) => state[slice].total,
    listOf: (state: RootState) => state[slice].listOf,

    /** What is loaded of the selected club. */
    getClasses: (state: RootState) =>
      state[slice].classesByLocation[getSelectedLocation(state)?.externalApplicationID ?? ''] ?? none,
    find,
    /** A notification names a class by a text, and the store may have a number. */
    getById: (state: RootState, eventID: number | string) =>
      find(state, ({ externalID }) => String(externalID) === String(eventID)),
    /** What pays for the class; nothing as long as that isn't known. */
    getPayingServices: (state: RootState, eventID: number | string) => state[slice].paidClassServices[eventID],
  };
};

export const FindAClass = buildSelectors('classes');
export const xolFindAClass = buildSelectors('classesReimagine');

/** The classic look's, which other features use in both. */
export const { connectedLocations, getSelectedLocation, getExternalApplicationID } = FindAClass;
