import { filter, mergeMap } from 'rxjs';
import { refreshMealPlan, refreshProgramAndPhasesAndWorkouts } from '@/common/programs/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { getListChallengeAction } from '@/feature/community/challenges/actions';
import { ChallengeListView } from '@/feature/community/challenges/types';
import * as silent from '@/feature/notifications/pushes/actions';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { toggleProfileVideoProcessing, updateProfileVideo } from '@/feature/people/trainerVideos/actions/profileVideo';
import { toggleWelcomeVideoProcessing, updateWelcomeVideo } from '@/feature/people/trainerVideos/actions/welcomeVideo';
import { storeMfpSyncError } from '@/feature/progress/healthSync/actions';
import { refreshOpenAppointments } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { refreshExercise } from '@/feature/training/exerciseLibrary/edit/actions';

type Creator = { type: string };

/** Reloads data after a push. Does nothing after a sign-out, because a push can arrive late. */
const onPush =
  (creators: Creator[], answer: (state: RootState, services: Services) => Action[]): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(...creators.map(({ type }) => type)),
      filter(() => services.User.isSignedIn(getState())),
      mergeMap(() => answer(getState(), services)),
    );

const exerciseVideoEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(silent.refreshExerciseVideoSilent),
    filter(() => User.isSignedIn(getState())),
    mergeMap(({ payload }) => {
      const { exerciseID } = payload.notification.data;
      return exerciseID ? [refreshExercise(exerciseID)] : [];
    }),
  );

/** Reloads outdated data after a push. Each kind of push reloads other data. */
export const silentEpics = combineEpics(
  onPush([silent.updateTrainingPlanSilent], () => [refreshProgramAndPhasesAndWorkouts()]),
  onPush([silent.trainerUpdateMealPlanSilent], () => [refreshMealPlan()]),
  onPush([silent.openMealPlannerSilent], () => [fetchMealPlan()]),
  onPush(silent.calendarSilents, () => [refreshCalendar(), refreshOpenAppointments()]),
  onPush([silent.refreshWelcomeVideoSilent], () => [toggleWelcomeVideoProcessing(false), updateWelcomeVideo()]),
  onPush([silent.refreshProfileVideoSilent], () => [toggleProfileVideoProcessing(false), updateProfileVideo()]),
  exerciseVideoEpic,
  onPush([silent.pushMfpSyncFailedSilent], () => [storeMfpSyncError()]),
  onPush([silent.pushChallengeStartSilent], () => [getListChallengeAction(ChallengeListView.mine)]),
);
