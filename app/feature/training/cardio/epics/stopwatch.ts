import { map, mergeMap } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo, replaceTo } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { leaveForms$, type UnsavedForm } from '@/common/navigation/unsaved';
import { cardioWithWatchStats } from '@/common/watch/cardioWithWatchStats';
import { isTimeCardio } from '@/common/workouts/cardioActivities';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { removeClientContext } from '@/feature/people/clients/actions/session';
import {
  cardioTrackerEnded,
  closeCardioFromWatch,
  saveInputData,
  startWorkout,
} from '@/feature/training/cardio/actions';
import { STOPWATCH } from '@/feature/training/cardio/types';

const { CardioInputsData, CardioTimerTracker, Main } = RouteNames;
const { NONE } = TRANSITION_TYPES;

/** Opens the stopwatch of an activity. If another activity is being timed, the user has to finish it first. */
export const startWorkoutEpic: Epic = (actions) =>
  actions.pipe(
    ofType(startWorkout),
    mergeMap(({ payload: { id, date: title, status } }) => {
      const isOther = ({ entries = '' }: UnsavedForm) =>
        entries.startsWith(`${STOPWATCH}_`) && entries !== `${STOPWATCH}_${id}`;
      return leaveForms$(isOther).pipe(
        map(() =>
          navigateTo(CardioTimerTracker, {
            id: String(id),
            title,
            status,
            transition: { type: NONE, disableGesture: true },
          }),
        ),
      );
    }),
  );

/**
 * Opens the form for the results after the stopwatch. If the watch has measured everything, saves the results at once. The form
 * stays open if this fails.
 */
export const cardioTrackerEndedEpic: Epic = (actions, { getState }, { AppleWatchModule }) =>
  actions.pipe(
    ofType(cardioTrackerEnded),
    mergeMap(({ payload: { id, durationData } }): Action[] => {
      const { startTime, endTime, workDuration = 0 } = durationData;
      const entry = getState().cardio.cardioById[Number(id)];
      const stats = AppleWatchModule.getWatchStats(id);
      const title = entry ? formatDate(entry.date, TITLE_DATE_FORMAT) : '';
      const params = { id: String(id), title, time: workDuration, startTime, endTime, transition: { type: NONE } };
      const form = replaceTo(CardioInputsData, params, `${CardioInputsData}_${id}`);
      if (!entry || !stats || !isTimeCardio(entry.exerciseID)) return [form];

      const { distance, level, speed, calories, activeCalories, avgHeartRate, maxHeartRate } = cardioWithWatchStats(
        entry,
        stats,
      );
      const measured = { distance, level, speed, calories, activeCalories, avgHeartRate, maxHeartRate };
      const time = { time: workDuration, workDuration, startTime, endTime };
      return [form, saveInputData(id, { ...measured, ...time, status: 'tracked' })];
    }),
  );

/**
 * Closes the stopwatch after the user has ended the activity on the watch. If the user has opened another screen, that one
 * stays open.
 */
const closeFromWatchEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(closeCardioFromWatch),
    mergeMap(() => [
      removeClientContext(),
      ...closeScreenWhere(() => true, [CardioTimerTracker], services, [navigateTo(Main)]),
    ]),
  );

export const stopwatchEpics = combineEpics(startWorkoutEpic, cardioTrackerEndedEpic, closeFromWatchEpic);
