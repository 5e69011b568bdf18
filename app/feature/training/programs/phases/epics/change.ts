import { map, mergeMap, type Observable, of } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import {
  addPlan,
  deletePlan,
  extendPlan,
  refreshProgramAndPhasesAndWorkouts,
  saveAsPlan,
  savePlan,
} from '@/common/programs/actions';
import { getNextPlanBut } from '@/common/programs/phases';
import { PlanScheduleType, type TrainingPlanPhase } from '@/common/programs/types';
import { showInfo, showPromt } from '@/core/requests/actions';
import { createAddOnce } from '@/core/requests/addOnce';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  getErrorResponseData,
  startWithEndWith,
} from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchTrainingPlanList } from '@/feature/training/programs/actions';
import {
  selectTrainingPlan,
  setPlanType,
  trainingPlanBottomInProgress,
} from '@/feature/training/programs/phases/actions';

/*
 * Changes of phases. What is refused changes nothing, so that the editor stays open with what was typed.
 */

const { dialogs, trainingPlanStrings: texts } = strings;

type Creator = ((...args: any[]) => Action) & { type: string; match: (action: any) => boolean };
/** Sends a change once, however often it is pressed, and only with a connection. */
const changing =
  <Asked extends Creator>(
    creator: Asked,
    change: (asked: ReturnType<Asked>, userID: number, store: StoreHandle, services: Services) => Observable<Action>,
  ): Epic =>
  (actions, store, services) =>
    actions.pipe(
      ofType(creator),
      exhaustRepeats((asked) =>
        of(asked).pipe(
          checkConnectionBefore(() =>
            change(asked as ReturnType<Asked>, services.User.id(store.getState()), store, services),
          ),
          startWithEndWith(trainingPlanBottomInProgress(true), trainingPlanBottomInProgress(false)),
        ),
      ),
    );

/** The trainer may have left the editor before the answer came. */
const closeEditor = ({ NavigationService: { selectors } }: Services) =>
  selectors.currentScreenName() === RouteNames.editPlan ? [navigateBack()] : [];

const showRefusal = (failure: unknown) => {
  const { code, message } = getErrorResponseData(failure) ?? {};
  if (code === RefusalCode.nameTaken) return showInfo(undefined, texts.duplicateNameMessage);
  return showInfo('', message || texts.errorUnableToSave);
};

const savePlanEpic = changing(savePlan, ({ plan, pushBackFlag }, userID, { dispatch }, services) =>
  services.trainingPlanService.set$(plan, pushBackFlag).pipe(
    mergeMap((): Action[] => [fetchTrainingPlanList(userID), ...closeEditor(services)]),
    answerFailure((failure): Action[] => {
      const code = getErrorResponseData(failure)?.code;
      if (code === RefusalCode.phaseStartsInPrevious) {
        return [showInfo(texts.startDateOverlapTitle, texts.startDateOverlapMessage)];
      }
      if (code !== RefusalCode.phaseEndsInNext) return [showRefusal(failure)];
      return [
        showPromt(texts.endDateOverlapTitle, texts.endDateOverlapMessage, [
          { text: dialogs.cancel, style: 'cancel' },
          { text: dialogs.continue, onPress: () => dispatch(savePlan(plan, true)) },
        ]),
      ];
    }),
  ),
);

const addPlanEpic = changing(addPlan, ({ plan }, userID, _store, services) =>
  services.trainingPlanService.add$(userID, plan).pipe(
    mergeMap(({ id }): Action[] => [
      selectTrainingPlan(id, userID),
      fetchTrainingPlanList(userID),
      setPlanType(PlanScheduleType.Schedule),
      ...closeEditor(services),
    ]),
    answerFailure((failure): Action[] => [showRefusal(failure)]),
  ),
);

const saveAsPlanEpic = changing(saveAsPlan, ({ plan: { id, ...copy } }, userID, _store, services) =>
  services.trainingPlanService.saveAs$(id, copy).pipe(
    mergeMap((copied): Action[] => [
      selectTrainingPlan(copied.id, userID),
      ...closeEditor(services),
      refreshProgramAndPhasesAndWorkouts(),
    ]),
    answerFailure((failure): Action[] => [showRefusal(failure)]),
  ),
);

/** The phases that came with the sign-in know nothing of later changes. */
const getPhases = ({ trainingPlans, userPrograms }: RootState, userID: number) =>
  userPrograms.trainingPlans.byUserID[userID]?.data ?? trainingPlans[userID]?.plans ?? [];

/** An extension whose answer got lost is recognised by the phase's end. Sent once more it would extend the phase twice. */
const extendPlanEpic: Epic = (actions, store, services) => {
  const { trainingPlanService } = services;
  const addOnce = createAddOnce();
  return changing(extendPlan, ({ planId, duration, durationType }, userID) => {
    const endOf = (phases: TrainingPlanPhase[]) => phases.find(({ id }) => id === planId)?.endDate;
    const endDate = endOf(getPhases(store.getState(), userID));
    return addOnce<unknown>({
      wish: { planId, duration, durationType, endDate },
      add$: () => trainingPlanService.extend$(userID, planId, duration, durationType),
      find$: () =>
        trainingPlanService
          .getAll$(userID)
          .pipe(map(({ plans }) => (endDate === undefined || endOf(plans) === endDate ? undefined : plans))),
    }).pipe(
      mergeMap((): Action[] => [selectTrainingPlan(planId, userID), refreshProgramAndPhasesAndWorkouts()]),
      answerFailure((failure): Action[] => [showRefusal(failure), refreshProgramAndPhasesAndWorkouts()]),
    );
  })(actions, store, services);
};

const deletePlanEpic = changing(
  deletePlan,
  ({ planId, moveUp, nextPlanId }, userID, { getState }, { trainingPlanService }) => {
    const reload = fetchTrainingPlanList(userID);
    const refused = catchFailure<Action>(showInfo('', texts.errorUnableToDelete));
    if (nextPlanId) {
      return trainingPlanService.delete$(0, true, nextPlanId).pipe(
        map((): Action => reload),
        refused,
      );
    }
    const { selectedPlanId = null } = getState().trainingPlans[userID] ?? {};
    const next = selectedPlanId === planId ? getNextPlanBut(getPhases(getState(), userID), planId) : selectedPlanId;
    return trainingPlanService.delete$(planId, moveUp).pipe(
      mergeMap((): Action[] => [selectTrainingPlan(next, userID), reload]),
      refused,
    );
  },
);

export const changeEpics = combineEpics(savePlanEpic, addPlanEpic, deletePlanEpic, saveAsPlanEpic, extendPlanEpic);
