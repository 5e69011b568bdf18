import type { FetchStatus } from '@/core/requests/fetchStatus';

/** A club that the member may visit, as the club system knows it. */
export type ConnectedLocation = {
  /** The club's id in the club system. */
  externalApplicationID: string;
  locationID?: number;
  locationName: string;
  isFavorite?: boolean;
};

/** A class of a club. Times are in UTC; ids of the club system are texts. */
export type ClubClass = {
  /** Of this one date of the class. */
  externalID: string;
  /** The club, as in `ConnectedLocation`. */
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
  /** When booking opens and closes. */
  startBookingTimeDate?: string;
  stopBookingTimeDate?: string;
  isBooked?: boolean;
  /** The member's booking, an appointment of the calendar. */
  bookedClassID?: number;
  waitlistSupported?: boolean;
  waitlistFull?: boolean;
  /** The member's place on the waitlist. */
  waitlistID?: string;
  /** The picture of its type, if the club has one. */
  ClassTypeImage?: string;
  /** The room. */
  locationName?: string;
  clubShortName?: string;
  termsAndConditions?: string;
};

/** A class with its times as the phone's owner lives them. */
export type LocalClass = ClubClass & { localStartDate: string; localEndDate: string };

/** What the member has to do with a class. The words are shared with class offerings, whose rows look the same. */
export const ClassStatuses = {
  IS_BOOKED: 'IS_BOOKED',
  CLASS_FULL: 'CLASS_FULL',
  WAITLIST_AVAILABLE: 'WAITLIST_AVAILABLE',
  ON_WAITLIST: 'ON_WAITLIST',
} as const;
export type ClassStatus = (typeof ClassStatuses)[keyof typeof ClassStatuses];

export const InfiniteScrollStatus = { Fetching: 'fetching', Refreshing: 'refreshing', Idle: 'idle' } as const;
export type InfiniteScrollStatus = (typeof InfiniteScrollStatus)[keyof typeof InfiniteScrollStatus];

/** `more` is the list's next page. */
export const ClassLoad = { list: 'list', more: 'more', upcoming: 'upcoming' } as const;

/** Where the next page begins: so many classes after the start of a stretch of days. */
export type InfiniteScroll = { status: InfiniteScrollStatus; startDate: string; start: number };

/** Something in the club's shop that pays for a class. */
export type ClassService = { [field: string]: unknown };

/** The clubs where the member books, and their classes. Each look has one of these. */
export type ClassesState = {
  locations: ConnectedLocation[];
  /** As long as none is chosen, the home club counts, or else the first one. */
  selectedLocation?: ConnectedLocation;
  /** A class is being booked, cancelled or fetched. */
  inProgress: boolean;
  infiniteScroll: InfiniteScroll;
  /** The next classes of the club, for the home. Nothing as long as they haven't come. */
  upcomingClasses: ClubClass[] | null;
  /** By the `externalApplicationID` of the club that was selected when they were loaded. */
  classesByLocation: Record<string, ClubClass[]>;
  /** What was asked for with that: the club, the filters and the member, as a text. */
  listOf: string;
  /** Classes that were opened without being in a list, from a notification for instance. By their `externalID`. */
  openedClasses: Record<string, ClubClass>;
  /** How the loads go: a `ClassLoad`, or the `externalID` of a single class. */
  statuses: Record<string, FetchStatus>;
  /** How many classes the filters leave. */
  total: number;
  /** Of the type of the class that is looked at. */
  brandedImage: string;
  /** What pays for a class, by its `externalID`. */
  paidClassServices: Record<string, ClassService[]>;
};

export const TimeOfDay = { morning: 'morning', midDay: 'midDay', evening: 'evening' } as const;
export type TimeOfDay = (typeof TimeOfDay)[keyof typeof TimeOfDay];

export type FilterLocation = { locationID?: number; locationName: string; isFavorite?: boolean };
export type FilterInstructor = { externalTrainerID: string; instructorName: string };
export type FilterClassType = { eventTypeId: number | string; name: string };

/** What can be chosen from, given what is chosen already. */
export type ClassFilterValues = {
  locations: FilterLocation[];
  externalTrainers: FilterInstructor[];
  classTypes: FilterClassType[];
  timeOfDays: TimeOfDay[];
};

/** The bounds of the first and the last day, in local time. */
export type DateRange = { startDate: string; endDate: string };

/** What narrows the list of classes. Each look has one of these. */
export type ClassFilterState = DateRange &
  ClassFilterValues & {
    locationIDs: FilterLocation[];
    externalTrainerID: FilterInstructor | null;
    classTypesIDs: FilterClassType[];
    timeOfDay: TimeOfDay | null;
    /** The picker of dates. */
    isOpen: boolean;
    /** What can be chosen from is on its way, or couldn't be loaded. */
    isLoading: boolean;
    hasFailed: boolean;
    defaultFiltersWereSet: boolean;
    /** The shop has narrowed them to what was bought, for one visit of the finder. */
    areFromShop: boolean;
  };

/** The filters as the server takes them. */
export type ClassFilterRequest = DateRange & {
  locationIDs: number[];
  /** Empty when nobody is chosen. */
  externalTrainerID: string;
  classTypesIDs: string[];
  timeOfDay: TimeOfDay | null;
};

/** Asks for `count` classes from the one after `start` on. */
export type AvailableClassesRequest = ClassFilterRequest & {
  userID: number;
  externalApplicationID: string;
  start: number;
  count: number;
};
/** `total` classes are left by the filters; `hasMore` says whether these aren't the last of them. */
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

/** `notificationType` is there when a notification has led to the class. */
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
