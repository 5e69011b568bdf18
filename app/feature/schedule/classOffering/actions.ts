import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type {
  ClassOffering,
  ClassOfferingCarousel,
  ClassOfferingDataset,
  SeeAllState,
} from '@/feature/schedule/classOffering/types';

type Details = Record<number, ClassOffering>;

// Requests

/** Loads the list of all classes and opens it. */
export const openClassOfferingScreen = createAction('OPEN_CLASS_OFFERING_SCREEN');
/** Loads the virtual and the in-person classes for the home screen, if the business shows them. */
export const fetchAllCarouselClassOffering = createAction('FETCH_ALL_CAROUSEL_CLASS_OFFERING');
export const fetchCarouselClassOffering = createAction(
  'FETCH_CAROUSEL_CLASS_OFFERING',
  (dataset: ClassOfferingCarousel) => ({ payload: { dataset } }),
);
export const fetchSeeAllClassOffering = createAction('FETCH_SEE_ALL_CLASS_OFFERING');
export const appendSeeAllClassOffering = createAction('APPEND_SEE_ALL_CLASS_OFFERING');
export const openClassOfferingDetail = createAction('OPEN_CLASS_OFFERING_DETAIL', (id: number) => ({
  payload: { id },
}));
/** Opens the appointment if the class is booked. Otherwise opens the offered class. */
export const navigateClassOfferingDetail = createAction(
  'NAVIGATE_CLASS_OFFERING_DETAIL',
  (classOffering: ClassOffering) => ({ payload: { classOffering } }),
);
export const selfBookClass = createAction('SELF_BOOK_CLASS', (appointmentID: number) => ({
  payload: { appointmentID },
}));
export const fetchClassOfferingByID = createAction('FETCH_CLASS_OFFERING_BY_ID', (id: number) => ({
  payload: { id },
}));

// Changes of the store

export const setLoadingClassOffering = createAction(
  'SET_LOADING_CLASS_OFFERING',
  (dataset: ClassOfferingDataset, status: FetchStatus) => ({ payload: { dataset, status } }),
);
export const setSelfBookStatus = createAction('SET_SELF_BOOK_STATUS', (id: number, status: FetchStatus) => ({
  payload: { id, status },
}));
export const setCarouselClassOffering = createAction(
  'SET_CAROUSEL_CLASS_OFFERING',
  (dataset: ClassOfferingCarousel, ids: number[], classDetails: Details, hasMore: boolean) => ({
    payload: { dataset, ids, classDetails, hasMore },
  }),
);
/**
 * Updates the list of all classes. Keeps the data of classes that aren't in the new list, because the home screen and
 * open class screens still need it.
 */
export const setSeeAllClassOffering = createAction(
  'SET_SEE_ALL_CLASS_OFFERING',
  (seeAll: Partial<SeeAllState>, classDetails: Details) => ({ payload: { seeAll, classDetails } }),
);
/** Removes a cancelled class from all lists. */
export const removeClassOffering = createAction('REMOVE_CLASS_OFFERING', (id: number) => ({ payload: { id } }));
export const setClassOfferingDetailByID = createAction(
  'SET_CLASS_DETAIL_BY_ID',
  (appointmentID: number, classDetail: ClassOffering) => ({ payload: { appointmentID, classDetail } }),
);
