import { convertToUtc } from '@/common/dates/dateHelpers';
import { mapEntries } from '@/core/persistence/mapEntries';
import type { SlicePersistence } from '@/core/persistence/types';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { type ClassesState, type ClubClass, InfiniteScrollStatus } from '@/feature/schedule/classes/types';

/** Classes of the finder's list that are kept: as many as it begins with. */
const KEPT = 50;

/**
 * Whoever has looked at another club begins at their own again. What was looked at can be read where no reception is: the list, and
 * of the classes that were opened those that are still to come.
 */
export const persist: SlicePersistence<ClassesState> = {
  copy: 'early',
  blacklist: ['selectedLocation', 'inProgress', 'infiniteScroll', 'brandedImage', 'statuses'],
  transforms: [
    {
      branches: ['classesByLocation'],
      onPersist: (lists: ClassesState['classesByLocation']) => mapEntries(lists, (classes) => classes.slice(0, KEPT)),
    },
    {
      branches: ['openedClasses'],
      onPersist: (opened: ClassesState['openedClasses']) => {
        const now = convertToUtc(new Date());
        return Object.fromEntries(Object.entries(opened).filter(([, { endDate }]) => endDate > now));
      },
    },
  ],
};

const initialState: ClassesState = {
  locations: [],
  inProgress: false,
  // Every first page says where the next one begins.
  infiniteScroll: { status: InfiniteScrollStatus.Idle, startDate: '', start: 0 },
  upcomingClasses: null,
  classesByLocation: {},
  listOf: '',
  openedClasses: {},
  statuses: {},
  total: 0,
  brandedImage: '',
  paidClassServices: {},
};

const isSame = (one: ClubClass, other: ClubClass) => String(one.externalID) === String(other.externalID);

/** Gives a class its news where it stands. */
const replace = (classes: ClubClass[], item: ClubClass) => {
  const index = classes.findIndex((one) => isSame(one, item));
  if (index >= 0) classes[index] = item;
  return index >= 0;
};

/** Updates the stored classes with those of a list that was just loaded: each of them can be opened without reception. */
const renew = (state: ClassesState, classes: ClubClass[]) => {
  const loaded = new Map(classes.map((item) => [String(item.externalID), item]));
  const update = (item: ClubClass) => loaded.get(String(item.externalID)) ?? item;
  state.classesByLocation = mapEntries(state.classesByLocation, (list) => list.map(update));
  state.upcomingClasses &&= state.upcomingClasses.map(update);
  state.openedClasses = mapEntries(state.openedClasses, update);
};

const forget = (state: ClassesState, id: string) => {
  const isOther = ({ externalID }: ClubClass) => String(externalID) !== id;
  const { classesByLocation } = state;
  for (const [club, classes] of Object.entries(classesByLocation)) classesByLocation[club] = classes.filter(isOther);
  state.upcomingClasses &&= state.upcomingClasses.filter(isOther);
  delete state.openedClasses[id];
};

const buildReducer = (actions: typeof classActions) =>
  createReducer(initialState, (on) => {
    on.addCase(actions.setConnectedLocationsAction, (state, { payload }) => {
      const { locations } = payload;
      const { selectedLocation } = state;
      state.locations = locations;
      // It may have been chosen before anything but its id was known.
      state.selectedLocation =
        locations.find((one) => one.externalApplicationID === selectedLocation?.externalApplicationID) ??
        selectedLocation;
    })
      .addCase(actions.toggleLoadingAction, (state, { payload }) => {
        state.inProgress = payload.inProgress;
      })
      .addCase(actions.selectLocationAction, (state, { payload }) => {
        state.selectedLocation = payload.location;
      })
      .addCase(actions.selectLocationByID, (state, { payload }) => {
        state.selectedLocation = state.locations.find(
          ({ externalApplicationID }) => externalApplicationID === payload.externalApplicationID,
        );
      })
      .addCase(actions.setUpcomingClassesAction, (state, { payload }) => {
        renew(state, payload.classes);
        state.upcomingClasses = payload.classes;
      })
      .addCase(actions.setClassesAction, (state, { payload: { locationID, classes, total, listOf } }) => {
        renew(state, classes);
        state.listOf = listOf;
        state.classesByLocation = { [locationID]: classes };
        state.total = total;
      })
      // Classes that were added or removed meanwhile move the pages, and one of them may come again.
      .addCase(actions.appendClassesAction, ({ classesByLocation }, { payload: { locationID, classes } }) => {
        const loaded = classesByLocation[locationID] ?? [];
        const added = classes.filter((item) => !loaded.some((one) => isSame(one, item)));
        if (added.length) classesByLocation[locationID] = [...loaded, ...added];
      })
      .addCase(actions.appendClassAction, (state, { payload: { classItem } }) => {
        for (const classes of Object.values(state.classesByLocation)) replace(classes, classItem);
        replace(state.upcomingClasses ?? [], classItem);
        // It doesn't belong into a list of other days. When it is in one, it stays known after that has changed.
        state.openedClasses[classItem.externalID] = classItem;
      })
      .addCase(actions.updateInfiniteScrollAction, ({ infiniteScroll }, { payload }) => {
        Object.assign(infiniteScroll, payload);
      })
      .addCase(actions.setInfiniteScrollStatusAction, ({ infiniteScroll }, { payload }) => {
        infiniteScroll.status = payload.status;
      })
      .addCase(actions.setStatusAction, (state, { payload: { load, status } }) => {
        state.statuses[load] = status;
        // The club has cancelled it, or the member may not see it any more.
        if (status.status === Status.Error && getErrorType({ code: status.errorCode }) !== ERRORS.CONNECTION_ERROR) {
          forget(state, load);
        }
      })
      .addCase(actions.setBrandedImageAction, (state, { payload }) => {
        state.brandedImage = payload.brandedImage;
      })
      .addCase(actions.updatePaidClass, ({ paidClassServices }, { payload }) => {
        paidClassServices[payload.externalID] = payload.classItem;
      })
      .addCase(actions.clearClassData, () => initialState)
      // The clubs are those of whoever is signed in; all else is the member's.
      .addCase(saveSessionUser, ({ locations }) => ({ ...initialState, locations }));
  });

export const classesReducer = buildReducer(classActions);
export const classesReimagineReducer = buildReducer(xolClassActions);
