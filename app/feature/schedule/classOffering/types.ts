import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { EventCategory } from '@/feature/schedule/appointments/types';

/** A group appointment that clients can book. Its times are in UTC. */
export type ClassOffering = {
  /** The id of the class's appointment. */
  appointmentID: number;
  startDate: string;
  endDate: string;
  appointmentType: {
    appointmentTypeID: number;
    name: string;
    /** In minutes. */
    duration: number;
    /** The number of places. Missing if there is no limit. */
    numberOfAttendees?: number;
    isVirtual?: boolean;
    /** True if a booking takes a session credit of this type. */
    isPaidSession?: boolean;
    /** The deadline for clients to cancel, in hours before the start. Without it, they can't cancel. */
    selfCancelHours?: number;
    eventCategory: EventCategory;
    externalID?: string;
    /** The URL of the picture. */
    imageUrl?: string;
  };
  organizer: { firstName: string; lastName: string; profileIconUrl?: string };
  attendentsCount: number;
  attendents: { id: number; profileIconUrl?: string }[];
  location?: { name: string };
  notes?: string;
  isClientAlreadyBooked?: boolean;
  canView?: boolean;
  canEdit?: boolean;
};

export type ClassOfferingQuery = {
  clientID: number;
  /** True for virtual classes, false for classes in person. Missing to load both kinds. */
  isVirtual?: boolean;
  onlyWithinBookingWindow: boolean;
  startDate: string;
  endDate?: string;
  start: number;
  count: number;
};

export const ClassOfferingDataset = {
  Virtual: 'virtual',
  InPerson: 'inPerson',
  SeeAll: 'seeAll',
  DetailByID: 'detailById',
} as const;
export type ClassOfferingDataset = (typeof ClassOfferingDataset)[keyof typeof ClassOfferingDataset];
export type ClassOfferingCarousel = 'virtual' | 'inPerson';

/**
 * The status of a class for the client. A club's classes use the same values for "booked" and "full", because both
 * kinds of class are shown in the same rows.
 */
export const ClassOfferingStatuses = {
  BOOK_AVAILABLE: 'BOOK_AVAILABLE',
  CLASS_FULL: 'CLASS_FULL',
  IS_BOOKED: 'IS_BOOKED',
  BOOK_UNAVAILABLE: 'BOOK_UNAVAILABLE',
} as const;
export type ClassOfferingStatus = (typeof ClassOfferingStatuses)[keyof typeof ClassOfferingStatuses];

/** The ids of the classes on a local day in the format "YYYY-MM-DD". */
export type ClassOfferingDay = { localDate: string; ids: number[] };

export type CarouselState = { fetchStatus: FetchStatus; ids: number[]; hasMore: boolean };
export type SeeAllState = {
  fetchStatus: FetchStatus;
  hasMore: boolean;
  /** The loaded days that have classes. The last day may be incomplete. */
  sections: ClassOfferingDay[];
};

/**
 * The classes that clients can book with their trainers. The lists contain ids, and `classDetails` contains each class once.
 */
export type ClassOfferingState = {
  virtual: CarouselState;
  inPerson: CarouselState;
  seeAll: SeeAllState;
  /** The status of the last request that books or reloads a class. The key is its `appointmentID`. */
  selfBook: Record<number, FetchStatus | undefined>;
  /** The status of the request that loads a class before its screen opens. */
  detailById: { fetchStatus: FetchStatus };
  classDetails: Record<number, ClassOffering>;
};

declare module '@/core/store/state' {
  interface RootState {
    classOffering: ClassOfferingState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The id of the class's appointment. */
    ClassOfferingDetailScreen: { id: number };
  }
}
