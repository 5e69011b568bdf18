import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type {
  ClassService,
  ClubClass,
  ConnectedLocation,
  FilterClassType,
  InfiniteScroll,
  InfiniteScrollStatus,
} from '@/feature/schedule/classes/types';

type Id = number | string;

/**
 * Creates the actions for the classic or the redesigned look. Both looks have the same actions with different types, so that
 * neither look reacts to the actions of the other.
 */
const buildActions = (isRedesigned: boolean) => {
  const named = (classic: string, redesigned = `XOL_${classic}`) => (isRedesigned ? redesigned : classic);

  return {
    // Requests

    /** Opens a class. `notificationType` is set if the user comes from a notification. */
    openClassAction: createAction(
      named('OPEN_CLASS'),
      (eventID: Id, externalApplicationID: Id, notificationType?: string) => ({
        payload: { eventID, externalApplicationID, notificationType },
      }),
    ),
    /** Opens the search for classes of this club. */
    navigateSelectLocation: createAction(named('NAVIGATE_SELECT_LOCATION'), (location: ConnectedLocation) => ({
      payload: { location },
    })),
    navigateToFindAClass: createAction(named('NAVIGATE_TO_FIND_A_CLASS')),
    refreshClassesAction: createAction(named('REFRESH_CLASSES')),
    applyFiltersAction: createAction(named('APPLY_FILTERS')),
    fetchMoreClasses: createAction(named('FETCH_MORE_CLASSES')),
    /** Loads the club's next classes for the home screen. */
    fetchUpcomingClassesAction: createAction(named('FETCH_UPCOMING_CLASSES')),
    fetchConnectedLocations: createAction(named('FETCH_CONNECTED_LOCATIONS')),
    getClassByID: createAction(named('GET_CLASS_BY_ID'), (externalID: Id, externalApplicationID: Id) => ({
      payload: { externalID: String(externalID), externalApplicationID: String(externalApplicationID) },
    })),
    getBrandedImageByIDAction: createAction(
      named('GET_BRAND_IMAGE_BY_ID'),
      (userID: number, eventTypeId: string, externalApplicationID: string) => ({
        payload: { userID, eventTypeId, externalApplicationID },
      }),
    ),
    /** Loads the services of the club's shop that members can buy to pay for the class. */
    isPaidClass: createAction(
      named('IS_PAID_CLASS'),
      (
        externalID: string,
        externalApplicationID: string,
        externalEventTypeID: string,
        levelID: string,
        externalTrainerID: string,
      ) => ({ payload: { externalID, externalApplicationID, externalEventTypeID, levelID, externalTrainerID } }),
    ),
    bookClassAction: createAction(named('BOOK_CLASS'), (eventID: string, externalApplicationID: string) => ({
      payload: { eventID, externalApplicationID },
    })),
    /** `classID` is the id of the booking, which is an appointment in the calendar. */
    cancelClassAction: createAction(named('CANCEL_CLASS'), (classID: number) => ({ payload: { classID } })),
    joinWaitlist: createAction(named('JOIN_WAITLIST'), (eventID: string, externalApplicationID: string) => ({
      payload: { eventID, externalApplicationID },
    })),
    leaveWaitlist: createAction(named('LEAVE_WAITLIST'), (waitlistID: string) => ({ payload: { waitlistID } })),

    // Changes of the store

    toggleLoadingAction: createAction(
      named('TOGGLE_LOADING', 'XOL_FETCHING_FIND_A_CLASS'),
      (load: string, inProgress: boolean) => ({ payload: { load, inProgress } }),
    ),
    setConnectedLocationsAction: createAction(
      named('SET_CONNECTED_LOCATIONS', 'XOL_SAVE_CONNECTED_LOCATIONS'),
      (locations: ConnectedLocation[]) => ({ payload: { locations } }),
    ),
    selectLocationAction: createAction(named('SELECT_LOCATION'), (location: ConnectedLocation) => ({
      payload: { location },
    })),
    selectLocationByID: createAction(named('SELECT_LOCATION_BY_ID'), (externalApplicationID: string) => ({
      payload: { externalApplicationID },
    })),
    setUpcomingClassesAction: createAction(named('SET_UPCOMING_CLASSES'), (classes: ClubClass[]) => ({
      payload: { classes },
    })),
    /** Stores the first page of a list of classes. `locationID` is the `externalApplicationID` of the selected club. */
    setClassesAction: createAction(
      named('SET_CLASSES'),
      (locationID: string, classes: ClubClass[], total: number, listOf = '') => ({
        payload: { locationID, classes, total, listOf },
      }),
    ),
    appendClassesAction: createAction(named('APPEND_CLASSES'), (locationID: string, classes: ClubClass[]) => ({
      payload: { locationID, classes },
    })),
    /** Stores a class, and updates it in all lists that contain it. `locationID` is the `externalApplicationID` of its club. */
    appendClassAction: createAction(named('APPEND_CLASS'), (locationID: string, classItem: ClubClass) => ({
      payload: { locationID, classItem },
    })),
    updateInfiniteScrollAction: createAction(named('UPDATE_INFINITE_SCROLL'), (changes: Partial<InfiniteScroll>) => ({
      payload: changes,
    })),
    setInfiniteScrollStatusAction: createAction(
      named('SET_INFINITE_SCROLL_STATUS'),
      (status: InfiniteScrollStatus) => ({ payload: { status } }),
    ),
    /**
     * Stores the status of a request. `load` is the kind of request, or the `externalID` of the class that it loads.
     */
    setStatusAction: createAction(named('SET_CLASS_STATUS'), (load: string, status: FetchStatus) => ({
      payload: { load, status },
    })),
    setBrandedImageAction: createAction(named('SET_BRANDED_IMAGE'), (brandedImage: string) => ({
      payload: { brandedImage },
    })),
    updatePaidClass: createAction(named('UPDATE_IS_PAID_CLASS'), (classItem: ClassService[], externalID: string) => ({
      payload: { classItem, externalID },
    })),
    clearClassData: createAction(named('CLEAR_CLASS_DATA')),
  };
};

export const classActions = buildActions(false);
export const xolClassActions = buildActions(true);

/**
 * Dispatched after the member has booked or left a class, or its waitlist. `change` contains the new values that are
 * already known, because reloading the class may fail. Updates the lists of both looks, because notifications open
 * the classic details screen in the redesigned look, too.
 */
export const classBookingChanged = createAction(
  'CLASS_BOOKING_CHANGED',
  (externalID?: string, change: Partial<ClubClass> = {}) => ({ payload: { externalID, change } }),
);

/** Opens the classic class search with the filters from the shop, after the user has selected a class there. */
export const setupFilterFromStorefront = createAction<FilterClassType[]>('SETUP_FILTER_FROM_STOREFRONT');

/** Other features use these actions of the classic look in both looks. */
export const {
  fetchConnectedLocations,
  selectLocationAction,
  selectLocationByID,
  setConnectedLocationsAction,
  openClassAction,
  fetchUpcomingClassesAction,
  cancelClassAction,
} = classActions;
