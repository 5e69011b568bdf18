import {
  concat,
  defer,
  filter,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  Subject,
  startWith,
  switchMap,
  takeUntil,
} from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getShownPhase } from '@/common/programs/phases';
import { EditPlanMode, type TrainingPlanPhase } from '@/common/programs/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { configFetchStatus, type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorCode } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  addNewPhase,
  fetchTrainingPlanList,
  fetchUserProgramList,
  openOnDemandFilter,
  refreshProgramsAndPhases,
  userProgramsStoreList,
  userProgramsStoreStatus,
  userTrainingPlanStoreCurrentUserIDPlan,
  userTrainingPlanStoreCurrentUserProgramIDPlan,
  userTrainingPlanStoreUserIDPlanStatus,
  userTrainingPlanStoreUserIDPlans,
  userTrainingPlanStoreUserProgramIDPlanStatus,
  userTrainingPlanStoreUserProgramIDPlans,
} from '@/feature/training/programs/actions';
import { phaseEditorKey } from '@/feature/training/programs/routeKeys';

const { Loading, Refreshing, Success } = Status;
const failed = (failure: unknown) => configFetchStatus(Status.Error, getErrorCode(failure));

/** Loads the client's programs that the current user may see, in the order of the plan tab. */
const loadPrograms$ = (state: RootState, userID: number, { programService, User, UserProgram }: Services) =>
  programService.getUserProgramList$(userID).pipe(
    map(({ data }) => {
      const isTrainer = User.isTrainer(state);
      return UserProgram.sortUserPrograms(UserProgram.filterUserPrograms({ userPrograms: data.programs, isTrainer }));
    }),
  );

/**
 * Returns the actions that store a program's phases: by client for the client's own program, by subscription for all
 * others.
 */
const storeFor = (userID: number, userProgramID?: number | null) =>
  userProgramID
    ? {
        plans: (plans: TrainingPlanPhase[]) => userTrainingPlanStoreUserProgramIDPlans(userProgramID, plans),
        status: (status: FetchStatus) => userTrainingPlanStoreUserProgramIDPlanStatus(userProgramID, status),
        current: (id: number | null) => userTrainingPlanStoreCurrentUserProgramIDPlan(userProgramID, id),
      }
    : {
        plans: (plans: TrainingPlanPhase[]) => userTrainingPlanStoreUserIDPlans(userID, plans),
        status: (status: FetchStatus) => userTrainingPlanStoreUserIDPlanStatus(userID, status),
        current: (id: number | null) => userTrainingPlanStoreCurrentUserIDPlan(userID, id),
      };

const begun = new Subject<string>();
/**
 * The day on which each program was last loaded. A phase that the user has selected stays selected only until the end
 * of this day.
 */
const loadedOn = new Map<string, string>();

/**
 * Loads the phases of a program and the workouts of the selected phase. Cancels an earlier request, because its
 * response may lack recent changes.
 */
const loadPhases$ = (
  userID: number,
  userProgramID: number | null | undefined,
  status: Status,
  { getState }: StoreHandle,
  { programService, UserProgram }: Services,
  keepsChoice = false,
) =>
  defer(() => {
    const getChoice = () => UserProgram.getPlanDataStatusFromState(getState(), userID, userProgramID).selectedPlanID;
    const before = getChoice();
    const program = userProgramID ? `program ${userProgramID}` : `user ${userID}`;
    begun.next(program);
    const store = storeFor(userID, userProgramID);
    return programService.getUserProgramTrainingPlanList$(userID, userProgramID).pipe(
      mergeMap(({ data: { plans } }): Action[] => {
        // If the user has selected another phase during the request, keep it.
        const choice = getChoice();
        const today = getAPIFormattedDate();
        const isKept = choice !== before || (keepsChoice && loadedOn.get(program) === today);
        loadedOn.set(program, today);
        const isThere = plans.some(({ id }) => id === choice);
        const selectedPlanID = isKept && isThere && choice ? choice : UserProgram.currentPlanPhaseID(plans);
        const shown = getShownPhase({ data: plans, selectedPlanID });
        const loadWorkouts = shown ? [fetchTrainingPlanWorkouts(shown.id)] : [];
        return [
          store.plans(plans),
          store.current(selectedPlanID),
          ...(keepsChoice ? loadWorkouts.map(inPlace) : loadWorkouts),
          store.status(configFetchStatus(Success)),
        ];
      }),
      answerFailure((failure): Action[] => [store.status(failed(failure))]),
      startWith(store.status(configFetchStatus(status))),
      takeUntil(begun.pipe(filter((one) => one === program))),
    );
  });

const fetchUserProgramListEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchUserProgramList),
    switchMap(() => {
      const state = getState();
      const userID = services.User.getClientContext(state);
      const status = state.userPrograms.programs[userID]?.data ? Refreshing : Loading;
      return loadPrograms$(state, userID, services).pipe(
        mergeMap((programs): Action[] => [
          userProgramsStoreList(userID, programs),
          userProgramsStoreStatus(userID, configFetchStatus(Success)),
        ]),
        answerFailure((failure): Action[] => [userProgramsStoreStatus(userID, failed(failure))]),
        startWith(userProgramsStoreStatus(userID, configFetchStatus(status))),
        untilUserSwitched(actions),
      );
    }),
  );

const fetchUserProgramTrainingPlanListEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(fetchTrainingPlanList),
    mergeMap(({ payload: { userID, userProgramID } }) => {
      const { data } = services.UserProgram.getPlanDataStatusFromState(store.getState(), userID, userProgramID);
      return loadPhases$(userID, userProgramID, data?.length ? Loading : Refreshing, store, services, true).pipe(
        untilUserSwitched(actions),
      );
    }),
  );

/** Loads the programs and their phases. The programs are shown as soon as they are loaded, even if their phases fail. */
export const refreshProgramsAndPhasesEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(refreshProgramsAndPhases),
    switchMap(({ payload: { keepsChoice } }) => {
      const state = store.getState();
      const userID = services.User.getClientContext(state);
      const status = (value: Status) => userProgramsStoreStatus(userID, configFetchStatus(value));
      return loadPrograms$(state, userID, services).pipe(
        mergeMap(
          (programs): Observable<Action> =>
            concat(
              of(userProgramsStoreList(userID, programs)),
              merge(
                ...programs.map((one) =>
                  loadPhases$(userID, one.userProgramID ?? null, Refreshing, store, services, keepsChoice),
                ),
              ),
              of(status(Success)),
            ),
        ),
        answerFailure((failure): Action[] => [userProgramsStoreStatus(userID, failed(failure))]),
        startWith(status(Refreshing)),
        untilUserSwitched(actions),
      );
    }),
  );

const addNewPhaseEpic: Epic = (actions) =>
  actions.pipe(
    ofType(addNewPhase),
    map(() => navigateTo(RouteNames.editPlan, { planMode: EditPlanMode.Add }, phaseEditorKey(EditPlanMode.Add))),
  );

const openOnDemandFilterEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openOnDemandFilter),
    mergeMap(({ payload: { planID, isFromMaster } }) => [
      navigateTo(RouteNames.OnDemandFilter, { planID }),
      qlUsageThrowEvent(EVENT_ACTION.WORKOUT_FILTER_OPEN, { from: isFromMaster ? 'master' : 'custom' }),
    ]),
  );

export const programsEpic = combineEpics(
  fetchUserProgramListEpic,
  fetchUserProgramTrainingPlanListEpic,
  addNewPhaseEpic,
  refreshProgramsAndPhasesEpic,
  openOnDemandFilterEpic,
  reloadEpic(['Plans', RouteNames.PhaseList], () => refreshProgramsAndPhases(true)),
);
