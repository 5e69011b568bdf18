import type { FetchStatus } from '@/core/requests/fetchStatus';

/** A club that the member may visit, with its data in the club's system. */
export type ConnectedLocation = {
  /** The club's id in the club's system. */
  externalApplicationID: string;
  locationID?: number;
  locationName: string;
  isFavorite?: boolean;
};

/** A class of a club. Its times are in UTC, and ids of the club's system are strings. */
export type ClubClass = {
  /** The id of the class on this date. */
  externalID: string;
  /** The id of the club, as in `ConnectedLocation`. */
  externalApplicationID: string;
  className: string;
  startDate: string;
  endDate: string;
  classTypeName?: string;
  externalClassTypeID?: string;
  levelName?: string;
  levelID?: string;
  instructorName?: string;
  externalTrainerID?: string;
  clientCount: number;
  maxClients: number;
  /** When the booking opens. */
  startBookingTimeDate?: string;
  /** When the booking closes. */
  stopBookingTimeDate?: string;
  isBooked?: boolean;
  /** The id of the member's booking, which is an appointment in the calendar. */
  bookedClassID?: number;
  waitlistSupported?: boolean;
  waitlistFull?: boolean;
  /** The id of the member's entry on the waitlist. */
  waitlistID?: string;
  /** The picture for the class's type, if the club has one. */
  ClassTypeImage?: string;
  /** The name of the room. */
  locationName?: string;
  clubShortName?: string;
  termsAndConditions?: string;
};

/** A class with local times. */
export type LocalClass = ClubClass & { localStartDate: string; localEndDate: string };

/** The status of a class for the member. Classes with trainers use the same values, because both use the same rows. */
export const ClassStatuses = {
  IS_BOOKED: 'IS_BOOKED',
  CLASS_FULL: 'CLASS_FULL',
  WAITLIST_AVAILABLE: 'WAITLIST_AVAILABLE',
  ON_WAITLIST: 'ON_WAITLIST',
} as const;
export type ClassStatus = (typeof ClassStatuses)[keyof typeof ClassStatuses];

export const InfiniteScrollStatus = { Fetching: 'fetching', Refreshing: 'refreshing', Idle: 'idle' } as const;
export type InfiniteScrollStatus = (typeof InfiniteScrollStatus)[keyof typeof InfiniteScrollStatus];

/** The requests for clubs and their classes. `more` loads the next page of the list. */
export const ClassLoad = { clubs: 'clubs', list: 'list', more: 'more', upcoming: 'upcoming' } as const;

/** The position of the next page: it starts after `start` classes, counted from `startDate`. */
export type InfiniteScroll = { status: InfiniteScrollStatus; startDate: string; start: number };

/** A service that members buy in the club's shop to pay for classes. */
export type ClassService = { [field: string]: unknown };

/** The member's clubs and their classes. The classic and the redesigned look each have their own copy in the store. */
export type ClassesState = {
  locations: ConnectedLocation[];
  /** Missing until the member selects a club. Then the home club is used, or the first club. */
  selectedLocation?: ConnectedLocation;
  /**
   * True while the clubs are being loaded (`ClassLoad.clubs`), or while the member's booking or place on the waitlist is being
   * changed. The key is then the `externalID` of the class.
   */
  inProgress: Record<string, boolean>;
  infiniteScroll: InfiniteScroll;
  /** The club's next classes for the home screen. `null` until they are loaded. */
  upcomingClasses: ClubClass[] | null;
  /** The key is the `externalApplicationID` of the club that was selected for the request. */
  classesByLocation: Record<string, ClubClass[]>;
  /** The request that loaded the list, as JSON: the club, the filters and the member. */
  listOf: string;
  /** Opened classes that aren't in a list, for example from a notification. The key is the `externalID`. */
  openedClasses: Record<string, ClubClass>;
  /** The status of each request. The key is a `ClassLoad` or the `externalID` of a class. */
  statuses: Record<string, FetchStatus>;
  /** The number of classes that match the filters. */
  total: number;
  /** The picture for the type of the opened class. */
  brandedImage: string;
  /** The services that can pay for a class. The key is its `externalID`. */
  paidClassServices: Record<string, ClassService[]>;
};

export const TimeOfDay = { morning: 'morning', midDay: 'midDay', evening: 'evening' } as const;
export type TimeOfDay = (typeof TimeOfDay)[keyof typeof TimeOfDay];

export type FilterLocation = { locationID?: number; locationName: string; isFavorite?: boolean };
export type FilterInstructor = { externalTrainerID: string; instructorName: string };
export type FilterClassType = { eventTypeId: number | string; name: string };

/** The available options, which depend on the selected ones. */
export type ClassFilterValues = {
  locations: FilterLocation[];
  externalTrainers: FilterInstructor[];
  classTypes: FilterClassType[];
  timeOfDays: TimeOfDay[];
};

/** The start of the first day and the end of the last day, in local time. */
export type DateRange = { startDate: string; endDate: string };

/** The filters of the class search. The classic and the redesigned look each have their own copy in the store. */
export type ClassFilterState = DateRange &
  ClassFilterValues & {
    locationIDs: FilterLocation[];
    externalTrainerID: FilterInstructor | null;
    classTypesIDs: FilterClassType[];
    timeOfDay: TimeOfDay | null;
    /** True while the calendar for the date range is open. */
    isOpen: boolean;
    /** True while the available options are being loaded. */
    isLoading: boolean;
    /** True if the available options couldn't be loaded. */
    hasFailed: boolean;
    defaultFiltersWereSet: boolean;
    /**
     * True if the shop has set the filters, so that the search finds the classes that the member has paid for. They are reset
     * after one visit of the search.
     */
    areFromShop: boolean;
  };

/** The filters in the format of the request. */
export type ClassFilterRequest = DateRange & {
  locationIDs: number[];
  /** Empty if no instructor is selected. */
  externalTrainerID: string;
  classTypesIDs: string[];
  timeOfDay: TimeOfDay | null;
};

/** A request for `count` classes, starting at position `start`. */
export type AvailableClassesRequest = ClassFilterRequest & {
  userID: number;
  externalApplicationID: string;
  start: number;
  count: number;
};
/** `total` is the number of classes that match the filters. `hasMore` is true if there is another page. */
export type AvailableClassesAnswer = { classes: ClubClass[]; total: number; hasMore: boolean };

export type ClassBookingRequest = { externalApplicationID: string; userID: number; eventID: string };
export type ClassRequest = { externalApplicationID: string; userID: number; externalID: string };
export type ClassImageRequest = { externalApplicationID: string; userID: number; eventTypeId: string };
export type ClassServicesRequest = {
  externalApplicationID: string;
  clientID: number;
  externalEventTypeID: string;
  levelID: string;
  externalTrainerID: string;
};

declare module '@/core/store/state' {
  interface RootState {
    classes: ClassesState;
    classesReimagine: ClassesState;
    findAClassFilter: ClassFilterState;
    findAClassFilterReimagine: ClassFilterState;
  }
}

/**
 * Identifies the class that a details screen shows. `notificationType` is set if the user comes from a notification.
 */
type OpenedClass = {
  eventID: number | string;
  externalApplicationID: number | string;
  notificationType?: string;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    AvailableClassDetails: OpenedClass;
    AvailableClassDetailsReimagine: OpenedClass;
    ClassBookingTAC: { selectedEvent?: ClubClass };
    ClassBookingTACReimagine: { selectedEvent?: ClubClass };
  }
}
