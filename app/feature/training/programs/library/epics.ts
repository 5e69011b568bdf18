import { debounceTime, map, merge, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  appendWorkoutListForMasterProgram,
  clearSearchedPrograms,
  fetchingTrainingPlanInProgress,
  fetchMoreDataForMasterProgram,
  getPrograms,
  getTrainingPlanList,
  getWorkoutList,
  openPhase,
  programListsFailed,
  saveProgramList,
  saveSearchedPrograms,
  saveTrainingPlanList,
  saveWorkoutList,
  searchProgramProgress,
  searchPrograms,
} from '@/feature/training/programs/library/actions';
import { PROGRAM_LISTS } from '@/feature/training/programs/library/types';
import { openImportMasterProgram } from '@/feature/training/workoutLibrary/importing/actions';

const { dialogs } = strings;

const getProgramsEpic: Epic = (actions, { getState }, { masterProgramService, User }) =>
  actions.pipe(
    ofType(getPrograms),
    switchMap(() => {
      const trainerID = User.id(getState(), true);
      const lists = PROGRAM_LISTS.map((type) =>
        masterProgramService.getList$(trainerID, type).pipe(map((programs) => saveProgramList({ type, programs }))),
      );
      return merge(...lists).pipe(
        catchFailure<Action>(programListsFailed(), showInfo(dialogs.error, dialogs.errorRetrieve)),
      );
    }),
  );

/** In milliseconds. The search starts after the user has stopped typing for this time. */
const QUIET = 300;
const searchProgramsEpic: Epic = (actions, _store, { masterProgramService }) =>
  actions.pipe(
    ofType(searchPrograms),
    debounceTime(QUIET),
    switchMap(({ payload }) => {
      const searchTerm = payload.searchQuery.trim();
      if (!searchTerm) return of(saveSearchedPrograms([]), searchProgramProgress(false));
      return masterProgramService.search$(searchTerm).pipe(
        map((programs) => saveSearchedPrograms(programs)),
        catchFailure(showInfo(dialogs.error, dialogs.errorRetrieve)),
        takeUntil(actions.pipe(ofType(clearSearchedPrograms))),
        startWithEndWith(searchProgramProgress(true), searchProgramProgress(false)),
      );
    }),
  );

const getTrainingPlanListEpic: Epic = (actions, _store, { masterProgramService }) =>
  actions.pipe(
    ofType(getTrainingPlanList),
    mergeMap(({ payload: { programId } }) =>
      masterProgramService.getTrainingPlanList$(programId).pipe(
        map((data) => saveTrainingPlanList({ programId, data })),
        catchFailure(saveTrainingPlanList({ programId, data: null })),
        startWithEndWith(fetchingTrainingPlanInProgress(true), fetchingTrainingPlanInProgress(false)),
      ),
    ),
  );

const workoutListEpic = pagesEpic({
  first: getWorkoutList,
  next: fetchMoreDataForMasterProgram,
  getKey: ({ payload }) => payload.planId,
  getHeld: ({ program }, { key: planId }) => {
    const held = program.workoutList[planId];
    return held ? { rows: held.workoutList, total: held.total } : undefined;
  },
  load: ({ key: planId, start }, state, { trainingPlanService, User }) =>
    trainingPlanService
      .getWorkoutDefList$(User.id(state, true), planId, start)
      .pipe(map(({ data }) => ({ rows: data.workouts, total: data.total }))),
  store: ({ isFirst, status, page }, { key: planId }) => {
    if (!isFirst) return page ? appendWorkoutListForMasterProgram(page.rows, page.total ?? 0, planId) : [];
    if (page) return saveWorkoutList({ planId, data: page.rows, total: page.total ?? 0 });
    return status.status === Status.Error ? saveWorkoutList({ planId, data: null, total: 0 }) : [];
  },
  until: (actions) => actions.pipe(ofType(openImportMasterProgram)),
  isOwn: true,
});

const openPhaseEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openPhase),
    map(({ payload }) => navigateTo(RouteNames.PhaseList, payload)),
  );

export const programLibraryEpics = combineEpics(
  getProgramsEpic,
  searchProgramsEpic,
  getTrainingPlanListEpic,
  workoutListEpic,
  openPhaseEpic,
);
