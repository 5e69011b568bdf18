import { convertToUtc } from '@/common/dates/dateHelpers';
import { mapEntries } from '@/core/persistence/mapEntries';
import type { SlicePersistence } from '@/core/persistence/types';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { classActions, classBookingChanged, xolClassActions } from '@/feature/schedule/classes/actions';
import { type ClassesState, type ClubClass, InfiniteScrollStatus } from '@/feature/schedule/classes/types';

/** The number of classes from the search that are stored on the device. This is the first page. */
const KEPT = 50;

/**
 * Stores the classes that the user has seen, for use without a connection: the list, and opened classes in the future. The
 * selected club isn't stored, so the next start shows the member's own club.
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
  inProgress: {},
  // The position of the next page is unknown until the first page of the list has been loaded.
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

/** Replaces a class in a list, if the list has it. */
const replace = (classes: ClubClass[], item: ClubClass) => {
  const index = classes.findIndex((one) => isSame(one, item));
  if (index >= 0) classes[index] = item;
  return index >= 0;
};

/** Updates the classes in all lists. */
const updateAll = (state: ClassesState, update: (item: ClubClass) => ClubClass) => {
  state.classesByLocation = mapEntries(state.classesByLocation, (list) => list.map(update));
  state.upcomingClasses &&= state.upcomingClasses.map(update);
  state.openedClasses = mapEntries(state.openedClasses, update);
};

/**
 * Updates the stored classes with those of a list that was just loaded, since each of them can be opened without a connection.
 */
const renew = (state: ClassesState, classes: ClubClass[]) => {
  const loaded = new Map(classes.map((item) => [String(item.externalID), item]));
  updateAll(state, (item) => loaded.get(String(item.externalID)) ?? item);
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
      // Replace the selected club with its complete record, because it may have been selected when only its id was known.
      state.selectedLocation =
        locations.find((one) => one.externalApplicationID === selectedLocation?.externalApplicationID) ??
        selectedLocation;
    })
      .addCase(actions.toggleLoadingAction, (state, { payload }) => {
        state.inProgress[payload.load] = payload.inProgress;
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
      // Leave out classes that the list already has. The next page can repeat one if classes were added or removed meanwhile.
      .addCase(actions.appendClassesAction, ({ classesByLocation }, { payload: { locationID, classes } }) => {
        const loaded = classesByLocation[locationID] ?? [];
        const added = classes.filter((item) => !loaded.some((one) => isSame(one, item)));
        if (added.length) classesByLocation[locationID] = [...loaded, ...added];
      })
      .addCase(actions.appendClassAction, (state, { payload: { classItem } }) => {
        for (const classes of Object.values(state.classesByLocation)) replace(classes, classItem);
        replace(state.upcomingClasses ?? [], classItem);
        // Also store the class outside of the lists, because lists of other days don't contain it, and a reload can remove it
        // from its list.
        state.openedClasses[classItem.externalID] = classItem;
      })
      .addCase(classBookingChanged, (state, { payload: { externalID, change } }) => {
        updateAll(state, (item) => (String(item.externalID) === externalID ? { ...item, ...change } : item));
      })
      .addCase(actions.updateInfiniteScrollAction, ({ infiniteScroll }, { payload }) => {
        Object.assign(infiniteScroll, payload);
      })
      .addCase(actions.setInfiniteScrollStatusAction, ({ infiniteScroll }, { payload }) => {
        infiniteScroll.status = payload.status;
      })
      .addCase(actions.setStatusAction, (state, { payload: { load, status } }) => {
        state.statuses[load] = status;
        // Remove the class from the store, because the club has cancelled it or the member may not see it any more.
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
      // Clears everything except the clubs when another client is selected, because only the clubs belong to the signed-in
      // user.
      .addCase(saveSessionUser, ({ locations }) => ({ ...initialState, locations }));
  });

export const classesReducer = buildReducer(classActions);
export const classesReimagineReducer = buildReducer(xolClassActions);
