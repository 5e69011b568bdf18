import { filter, mergeMap } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { unitsChanged } from '@/common/units/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { workoutStatus } from '@/common/workouts/types';
import { errorItemNotFound } from '@/core/itemNotFound/actions';
import { ERRORS } from '@/core/requests/errorType';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { totalNumberOfComments } from '@/feature/community/comments/actions';
import { removeClientContext, setClientContext } from '@/feature/people/clients/actions/session';
import { addToDays } from '@/feature/schedule/calendar/addToDays';
import { readItem } from '@/feature/schedule/calendar/readItem';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import {
  addCardio,
  addCardioEntry,
  cardioLoading,
  closeCardio,
  closeSummary,
  deleteCardioEntry,
  openCardio,
  storeCardioError,
  toggleSummary,
  updateCardio,
} from '@/feature/training/cardio/actions';
import { closeScreens, isUnderWay } from '@/feature/training/cardio/epics/closeScreens';
import { offline } from '@/feature/training/cardio/epics/progress';
import { isPlannedActivity } from '@/feature/training/cardio/isPlannedActivity';

const { Cardio, CardioInputsData } = RouteNames;

const toTitle = (date?: string | null) => (date ? formatDate(date, TITLE_DATE_FORMAT) : '');

/**
 * Sets the date of the stored activity to that of the pressed calendar row, because another user may have moved the
 * activity. The screen then shows the right date even without a connection.
 */
const followRow = (id: number | string, date: string | null | undefined, { cardio }: RootState) => {
  const held = cardio.cardioById[Number(id)];
  return held && date && held.date !== date ? [addCardioEntry({ ...held, date })] : [];
};

export const openEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openCardio),
    mergeMap(({ payload: { id, date, clientID } }) => [
      setClientContext(clientID),
      ...followRow(id, date, getState()),
      // Remove the error of the last attempt to load the activity.
      storeCardioError(id),
      navigateTo(
        Cardio,
        { id: String(id), title: toTitle(date), transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } },
        `${Cardio}_${id}`,
      ),
      inPlace(updateCardio(id)),
      qlUsageThrowEvent(EVENT_ACTION.DIALOG_CARDIO_OPEN),
    ]),
  );

/** Opens the form for the results of an activity that is already done. */
const openInputs = (id: number | string, date?: string | null) => [
  setClientContext(),
  storeCardioError(id),
  navigateTo(
    CardioInputsData,
    { id: String(id), title: toTitle(date), transition: { type: TRANSITION_TYPES.NONE } },
    `${CardioInputsData}_${id}`,
  ),
  inPlace(updateCardio(id)),
  qlUsageThrowEvent(EVENT_ACTION.CARDIO_PREVIEW_MARK_AS_COMPLETE),
];

export const closeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(closeCardio),
    mergeMap(() => [navigateBack(), removeClientContext()]),
  );

const closeSummaryEpic: Epic = (actions) =>
  actions.pipe(
    ofType(closeSummary),
    mergeMap(() => [toggleSummary(false)]),
  );

/** Loads an activity. A new request cancels a pending one for the same activity. */
export const updateEpic: Epic = (actions, { getState }, services) => {
  const { cardioService, User } = services;
  return actions.pipe(
    ofType(updateCardio),
    // Don't load the activity if the client `userID` is no longer selected. The activity is loaded when it is next
    // opened.
    filter(({ payload: { userID } }) => userID === undefined || userID === User.getClientContext(getState())),
    switchPer(
      ({ payload }) => Number(payload.id),
      (asked) => {
        const { id } = asked.payload;
        const held = isInPlace(asked) ? getState().cardio.cardioById[Number(id)] : undefined;
        return readItem(
          asked,
          { id, type: CalendarItemType.Cardio },
          cardioService.get$(User.getClientContext(getState()), Number(id)).pipe(untilUserSwitched(actions)),
          {
            held,
            store: (entry) => {
              const { status, numberOfComments = 0 } = entry;
              const isDone = status !== workoutStatus.scheduled;
              return [addCardioEntry(entry), ...(isDone ? [totalNumberOfComments(entry.id, numberOfComments)] : [])];
            },
            fail: (error) => {
              if (error !== ERRORS.ENTRY_DELETED) {
                return [...(held ? [] : [deleteCardioEntry(Number(id))]), storeCardioError(id, error)];
              }
              // The activity no longer exists. If the user is still doing it, keep the screen open, because the save adds
              // the activity again.
              if (held?.status === workoutStatus.scheduled && isUnderWay(id, services)) return [];
              const closing = closeScreens(id, services);
              return [
                storeCardioError(id, error),
                // Shows no message if the user has opened another screen since. The message would seem to be about that one.
                ...(closing.length ? [errorItemNotFound(strings.cardio.errorNotFound)] : []),
                ...closing,
              ];
            },
            progress: (isLoading) => cardioLoading(id, isLoading),
          },
        );
      },
    ),
  );
};

export const addEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addCardio),
    mergeMap(({ payload: { dates, exerciseId, targetDetail, markAsComplete } }) => {
      const userID = services.User.id(getState());
      const isDone = markAsComplete || (dates[0] ?? '') < getCurrentDate();
      return addToDays(
        {
          dates,
          userID,
          isSame: isPlannedActivity(exerciseId),
          add: (date, look) => services.cardioService.add$(userID, exerciseId, date, targetDetail, look),
          open: (id, date) => openCardio(id, date),
          offline: offline.change,
        },
        getState,
        services,
      ).pipe(
        mergeMap((action) =>
          isDone && openCardio.match(action) ? openInputs(action.payload.id, action.payload.date) : [action],
        ),
      );
    }),
  );

export const openEpics = combineEpics(
  openEpic,
  closeEpic,
  closeSummaryEpic,
  updateEpic,
  addEpic,
  reloadEpic([Cardio, CardioInputsData], ({ id }) => updateCardio(id), unitsChanged),
);
