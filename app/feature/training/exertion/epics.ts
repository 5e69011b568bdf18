import { map, merge, mergeMap, throttle, timer } from 'rxjs';
import { navigateBack, navigateTo, replaceTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { WorkoutType } from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { rpeCancel, rpeDone, rpeIsSaved, rpeOpen, saveRpe } from '@/feature/training/exertion/actions';

/** How long further presses on "Done" are ignored, in milliseconds. */
const TAPS = 3000;

const rpeOpenEpic: Epic = (actions) =>
  actions.pipe(
    ofType(rpeOpen),
    map(({ payload: { attachTo, data } }) => {
      const params = { attachTo, data, transition: { type: TRANSITION_TYPES.SLIDE_HORIZONTAL } };
      const key = `${attachTo}_rpe`;
      // After a video workout, replace the video's screen, so that going back doesn't open the finished video.
      return data.workoutType === WorkoutType.WorkoutVideo
        ? replaceTo(RouteNames.RPE, params, key)
        : navigateTo(RouteNames.RPE, params, key);
    }),
  );

const rpeDoneEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(rpeDone),
    // Ignore repeated presses on "Done". After an error message, the next press counts again.
    throttle(() => merge(timer(TAPS), actions.pipe(ofType(showInfo)))),
    mergeMap(({ payload }) => {
      const { attachTo, value, comment } = payload;
      const last = getState().rpe[attachTo];
      const isRepeated = last?.isUnconfirmed && last.value === value && last.comment === comment;
      return [saveRpe(payload), rpeIsSaved({ ...payload, isRepeated })];
    }),
  );

const rpeCancelEpic: Epic = (actions) =>
  actions.pipe(
    ofType(rpeCancel),
    map(() => navigateBack()),
  );

export const rpeEpics = combineEpics(rpeOpenEpic, rpeDoneEpic, rpeCancelEpic);
