import { map, mergeMap, type Observable, of } from 'rxjs';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import {
  addPlan,
  deletePlan,
  extendPlan,
  fetchTrainingPlanWorkouts,
  refreshProgramAndPhasesAndWorkouts,
  saveAsPlan,
  savePlan,
} from '@/common/programs/actions';
import { getNextPlanBut } from '@/common/programs/phases';
import type { TrainingPlanPhase } from '@/common/programs/types';
import { endForm } from '@/common/workflow/endForm';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { forPressedForm } from '@/core/requests/pressedForm';
import { ChangedMeanwhile } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchTrainingPlanList } from '@/feature/training/programs/actions';
import { selectTrainingPlan, trainingPlanBottomInProgress } from '@/feature/training/programs/phases/actions';
import { getWorkoutFilter } from '@/feature/training/programs/phases/selectors';
import type { SeenPhase } from '@/feature/training/programs/phases/service';

/* Epics that change phases. If a change fails, nothing in the store changes, so the editor stays open with the user's input. */

const { dialogs, trainingPlanStrings: texts } = strings;

type Creator = ((...args: any[]) => Action) & { type: string; match: (action: any) => boolean };
/**
 * Creates an epic that sends a change of a phase. If the user presses the button several times, the change is sent only
 * once. Without a connection, nothing is sent.
 */
const changing =
  <Asked extends Creator>(
    creator: Asked,
    change: (asked: ReturnType<Asked>, userID: number, store: StoreHandle, services: Services) => Observable<Action>,
  ): Epic =>
  (actions, store, services) =>
    actions.pipe(
      ofType(creator),
      mergeMap((asked) =>
        of(asked).pipe(
          checkConnectionBefore(() =>
            change(asked as ReturnType<Asked>, services.User.id(store.getState()), store, services),
          ),
          startWithEndWith(trainingPlanBottomInProgress(true), trainingPlanBottomInProgress(false)),
        ),
      ),
    );

/**
 * Returns the phases of the client's own program. Uses `trainingPlans` only if `userPrograms` has none, because it
 * contains the phases as they were at the sign-in, without later changes.
 */
const getPhases = ({ trainingPlans, userPrograms }: RootState, userID: number) =>
  userPrograms.trainingPlans.byUserID[userID]?.data ?? trainingPlans[userID]?.plans ?? [];

/**
 * If the response for a new phase got lost, checks whether the server has added the phase. The name of a phase is
 * unique within the program.
 */
const lookFor = (
  name: string,
  userID: number,
  { getState }: StoreHandle,
  { trainingPlanService }: Services,
): Lookup<number, number[]> => ({
  mark: getPhases(getState(), userID).map(({ id }) => id),
  find$: (known) =>
    trainingPlanService
      .getAll$(userID)
      .pipe(map(({ plans }) => plans.find((plan) => plan.name === name && !known.includes(plan.id))?.id)),
});

const showRefusal = (failure: unknown) => {
  const { code, message } = getErrorResponseData(failure) ?? {};
  if (code === RefusalCode.nameTaken) return showInfo(undefined, texts.duplicateNameMessage);
  return showInfo('', message || texts.errorUnableToSave);
};

const savePlanEpic = changing(savePlan, ({ plan, pushBackFlag, seen }, userID, { dispatch }, services) => {
  const pushBack = forPressedForm(() => dispatch(savePlan(plan, true, seen)));
  return services.trainingPlanService.set$(userID, { seen, edited: plan }, pushBackFlag).pipe(
    endForm(services, () => [fetchTrainingPlanList(userID)]),
    answerFailure((failure): Action[] => {
      const code = getErrorResponseData(failure)?.code;
      if (code === RefusalCode.phaseStartsInPrevious) {
        return [showInfo(texts.startDateOverlapTitle, texts.startDateOverlapMessage)];
      }
      if (code !== RefusalCode.phaseEndsInNext) return [showRefusal(failure)];
      return [
        showPromt(texts.endDateOverlapTitle, texts.endDateOverlapMessage, [
          { text: dialogs.cancel, style: 'cancel' },
          { text: dialogs.continue, onPress: pushBack },
        ]),
      ];
    }),
  );
});

const addPlanEpic = changing(addPlan, ({ plan }, userID, store, services) =>
  services.trainingPlanService.add$(userID, plan, lookFor(plan.name, userID, store, services)).pipe(
    endForm(services, (id) => [selectTrainingPlan(id, userID), fetchTrainingPlanList(userID)]),
    answerFailure((failure): Action[] => [showRefusal(failure)]),
  ),
);

const saveAsPlanEpic = changing(saveAsPlan, ({ plan: { id, ...copy } }, userID, store, services) =>
  services.trainingPlanService.saveAs$(id, copy, lookFor(copy.name, userID, store, services)).pipe(
    endForm(services, (copied) => [selectTrainingPlan(copied, userID), refreshProgramAndPhasesAndWorkouts()]),
    answerFailure((failure): Action[] => [showRefusal(failure)]),
  ),
);

/**
 * Extends a phase. A repeated request could extend it twice. So if the response gets lost, checks whether the phase's
 * end on the server has changed.
 */
const extendPlanEpic = changing(
  extendPlan,
  ({ planId, duration, durationType }, userID, { getState }, { trainingPlanService }) => {
    const endOf = (phases: TrainingPlanPhase[]) => phases.find(({ id }) => id === planId)?.endDate ?? '';
    const seeEnd = () => endOf(getPhases(getState(), userID));
    const look: Lookup<{ knownEnd?: string }, string> = {
      mark: seeEnd(),
      find$: (before) =>
        trainingPlanService.getAll$(userID).pipe(
          map(({ plans }) => {
            const now = endOf(plans);
            return before && now !== before ? { knownEnd: now === seeEnd() ? now : undefined } : undefined;
          }),
        ),
    };
    return trainingPlanService.extend$(userID, planId, duration, durationType, look).pipe(
      mergeMap(({ knownEnd }): Action[] => [
        selectTrainingPlan(planId, userID),
        refreshProgramAndPhasesAndWorkouts(),
        // If an earlier press has already extended the phase, tell the user. The screen already shows the new end.
        ...(knownEnd ? [showInfo('', texts.extendedBefore(getFormattedDate(knownEnd)))] : []),
      ]),
      answerFailure((failure): Action[] => [showRefusal(failure), refreshProgramAndPhasesAndWorkouts()]),
    );
  },
);

/**
 * Returns what the user has seen of a phase: its instructions and the number of its workouts. The workouts themselves
 * are loaded page by page, so the user may not have seen all of them.
 */
const seePhase = (state: RootState, userID: number, planID: number): SeenPhase => {
  const phase = getPhases(state, userID).find(({ id }) => id === planID);
  const { data, total } = state.planWorkouts.byId[planID] ?? {};
  const { equipments, duration } = getWorkoutFilter(state, planID);
  return {
    ...(phase && { instruction: phase.instruction }),
    ...(data && { workouts: total, filter: { equipments, duration } }),
  };
};

const deletePlanEpic = changing(
  deletePlan,
  ({ planId, moveUp, nextPlanId }, userID, { getState }, { trainingPlanService }) => {
    const reload = fetchTrainingPlanList(userID);
    const refused = answerFailure((failure): Action[] => [
      showInfo('', texts.errorUnableToDelete),
      ...(failure instanceof ChangedMeanwhile ? [fetchTrainingPlanWorkouts(planId)] : []),
    ]);
    if (nextPlanId) {
      return trainingPlanService.closeGap$(nextPlanId).pipe(
        map((): Action => reload),
        refused,
      );
    }
    const state = getState();
    const { selectedPlanId = null } = state.trainingPlans[userID] ?? {};
    const next = selectedPlanId === planId ? getNextPlanBut(getPhases(state, userID), planId) : selectedPlanId;
    return trainingPlanService.delete$(userID, planId, moveUp, seePhase(state, userID, planId)).pipe(
      mergeMap((): Action[] => [selectTrainingPlan(next, userID), reload]),
      refused,
    );
  },
);

export const changeEpics = combineEpics(savePlanEpic, addPlanEpic, deletePlanEpic, saveAsPlanEpic, extendPlanEpic);
