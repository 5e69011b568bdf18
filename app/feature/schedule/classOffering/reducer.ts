import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { showItemChange } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import * as actions from '@/feature/schedule/classOffering/actions';
import type { CarouselState, ClassOfferingState, SeeAllState } from '@/feature/schedule/classOffering/types';

/** How many days with classes are stored from the list of all classes. */
const KEPT_DAYS = 14;
const cut = ({ sections, hasMore }: SeeAllState): SeeAllState => ({
  fetchStatus: defaultFetchStatus,
  sections: sections.slice(0, KEPT_DAYS),
  hasMore: hasMore || sections.length > KEPT_DAYS,
});

/** Stores the rows of the home screen and the first days of the full list, with their classes. */
export const persist: SlicePersistence<ClassOfferingState> = {
  copy: 'early',
  whitelist: ['virtual', 'inPerson', 'seeAll', 'classDetails'],
  transforms: [
    {
      branches: ['virtual', 'inPerson'],
      onPersist: (row: CarouselState) => ({ ...row, fetchStatus: defaultFetchStatus }),
    },
    { branches: ['seeAll'], onPersist: cut },
    {
      branches: ['classDetails'],
      onPersist: (details: ClassOfferingState['classDetails'], _, { virtual, inPerson, seeAll }) =>
        pickIds(details, [...virtual.ids, ...inPerson.ids, ...cut(seeAll).sections.flatMap(({ ids }) => ids)]),
    },
  ],
};

const emptyRow: CarouselState = { fetchStatus: defaultFetchStatus, ids: [], hasMore: false };

const initialState: ClassOfferingState = {
  virtual: emptyRow,
  inPerson: emptyRow,
  seeAll: { fetchStatus: defaultFetchStatus, hasMore: false, sections: [] },
  selfBook: {},
  detailById: { fetchStatus: defaultFetchStatus },
  classDetails: {},
};

export const classOfferingReducer = createReducer(initialState, (on) => {
  on.addCase(actions.setLoadingClassOffering, (state, { payload }) => {
    state[payload.dataset].fetchStatus = payload.status;
  })
    .addCase(actions.setSelfBookStatus, ({ selfBook }, { payload }) => {
      selfBook[payload.id] = payload.status;
    })
    .addCase(actions.setCarouselClassOffering, (state, { payload: { dataset, ids, hasMore, classDetails } }) => {
      Object.assign(state[dataset], { ids, hasMore });
      Object.assign(state.classDetails, classDetails);
    })
    .addCase(actions.setSeeAllClassOffering, (state, { payload: { seeAll, classDetails } }) => {
      Object.assign(state.seeAll, seeAll);
      Object.assign(state.classDetails, classDetails);
    })
    .addCase(actions.setClassOfferingDetailByID, ({ classDetails }, { payload }) => {
      classDetails[payload.appointmentID] = payload.classDetail;
    })
    .addCase(actions.removeClassOffering, ({ classDetails }, { payload }) => {
      delete classDetails[payload.id];
    })
    // After a cancellation the client isn't booked any more. The class is loaded again, but that may fail. Don't use `removeAppt`
    // for this: it is also dispatched if a booked appointment couldn't be loaded.
    .addCase(showItemChange, ({ classDetails }, { payload: { key, latest } }) => {
      const isCancelled = key.type === CalendarItemType.Appointment && latest === null;
      const offering = isCancelled ? classDetails[Number(key.id)] : undefined;
      if (offering) offering.isClientAlreadyBooked = false;
    })
    // The stored classes tell what the selected client has booked and can book. So clear them when another user is selected.
    .addCase(saveSessionUser, () => initialState);
});
