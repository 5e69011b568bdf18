import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { EventCategory } from '@/feature/schedule/appointments/types';

/** A group appointment that clients may book by themselves. Times are in UTC. */
export type ClassOffering = {
  /** Of the appointment behind it. */
  appointmentID: number;
  startDate: string;
  endDate: string;
  appointmentType: {
    appointmentTypeID: number;
    name: string;
    /** Minutes. */
    duration: number;
    /** How many places there are. Without a number there is no limit. */
    numberOfAttendees?: number;
    isVirtual?: boolean;
    /** Takes a session credit of this type. */
    isPaidSession?: boolean;
    /** How many hours before the start clients may still cancel. Without them they can't. */
    selfCancelHours?: number;
    eventCategory: EventCategory;
    externalID?: string;
    /** The address of its picture. */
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
  /** Both kinds when left out. */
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
  SelfBook: 'selfBook',
  DetailByID: 'detailById',
} as const;
export type ClassOfferingDataset = (typeof ClassOfferingDataset)[keyof typeof ClassOfferingDataset];
export type ClassOfferingCarousel = 'virtual' | 'inPerson';

/** Booked and full are called as for a club's classes, whose rows look the same. */
export const ClassOfferingStatuses = {
  BOOK_AVAILABLE: 'BOOK_AVAILABLE',
  CLASS_FULL: 'CLASS_FULL',
  IS_BOOKED: 'IS_BOOKED',
  BOOK_UNAVAILABLE: 'BOOK_UNAVAILABLE',
} as const;
export type ClassOfferingStatus = (typeof ClassOfferingStatuses)[keyof typeof ClassOfferingStatuses];

/** The offerings of a local day, "YYYY-MM-DD". */
export type ClassOfferingDay = { localDate: string; ids: number[] };

export type CarouselState = { fetchStatus: FetchStatus; ids: number[]; hasMore: boolean };
export type SeeAllState = {
  fetchStatus: FetchStatus;
  hasMore: boolean;
  /** The days that have any, as far as they are loaded: the last one may lack some. */
  sections: ClassOfferingDay[];
};

/** What clients can book with their trainers. Lists name their offerings by id; each record is kept once. */
export type ClassOfferingState = {
  virtual: CarouselState;
  inPerson: CarouselState;
  seeAll: SeeAllState;
  /** Of booking an offering, and of loading it again. */
  selfBook: { fetchStatus: FetchStatus };
  /** Of opening one. */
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
    /** The id is that of the offering's appointment. */
    ClassOfferingDetailScreen: { id: number };
  }
}
