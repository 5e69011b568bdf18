import { filter, map } from 'rxjs';
import { inPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { type Epic, ofType } from '@/core/store/epics';
import {
  showSummaryBodyStats,
  showSummaryCardio,
  showSummaryCustomGoal,
  showSummaryHabit,
  showSummaryWorkout,
} from '@/feature/progress/celebration/actions';
import {
  clearAccomplishments,
  dashboardAccomplishmentsBottomInProgress,
  dashboardAccomplishmentsClear,
  dashboardAccomplishmentsInProgress,
  dashboardProgressAccomplishments,
  dashboardProgressAccomplishmentsReplace,
  getMyAccomplishments,
  getNextAccomplishments,
} from '@/feature/progress/progressTiles/actions';
import { postSave } from '@/feature/training/cardio/actions';
import { updateWorkout } from '@/feature/training/workoutTracker/actions';

const PAGE = 10;

export const accomplishmentsEpic = pagesEpic({
  first: getMyAccomplishments,
  next: getNextAccomplishments,
  getHeld: (state) => ({ rows: state.clientDashboard.accomplishments.data }),
  idKey: 'accomplishmentID',
  load: ({ start }, state, { accomplishmentsService, User }) =>
    accomplishmentsService
      .getAccomplishmentsList$(User.id(state), start, PAGE)
      .pipe(map(({ accomplishments }) => ({ rows: accomplishments }))),
  store: ({ isFirst, isLoading, page }) => {
    const [store, progress] = isFirst
      ? [dashboardProgressAccomplishmentsReplace, dashboardAccomplishmentsInProgress]
      : [dashboardProgressAccomplishments, dashboardAccomplishmentsBottomInProgress];
    return [...(page ? [store(page.rows)] : []), progress(isLoading)];
  },
  until: (actions) => actions.pipe(ofType(dashboardAccomplishmentsClear)),
});

export const accomplishmentsClearEpic: Epic = (actions) =>
  actions.pipe(
    ofType(clearAccomplishments),
    map(() => dashboardAccomplishmentsClear()),
  );

const celebrated = [
  showSummaryBodyStats,
  showSummaryCardio,
  showSummaryCustomGoal,
  showSummaryHabit,
  showSummaryWorkout,
] as const;

/**
 * Reloads the client's accomplishments after a summary was shown, and after the results of a workout were saved, because
 * corrected results can remove a personal best.
 */
export const accomplishedEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(...celebrated, postSave, updateWorkout),
    filter(() => User.isClientSession(getState())),
    map(() => inPlace(getMyAccomplishments())),
  );
