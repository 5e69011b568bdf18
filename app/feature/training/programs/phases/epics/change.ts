import { map, mergeMap, type Observable, of } from 'rxjs';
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
import { leaveScreen } from '@/common/user/requests/leaveScreen';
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
    change: (
      asked: ReturnType<Asked>,
      userID: number,
      store: StoreHandle,
      services: Services,
      addOnce: ReturnType<typeof createAddOnce>,
    ) => Observable<Action>,
  ): Epic =>
  (actions, store, services) => {
    const addOnce = createAddOnce();
    return actions.pipe(
      ofType(creator),
      exhaustRepeats((asked) =>
        of(asked).pipe(
          checkConnectionBefore(() =>
            change(asked as ReturnType<Asked>, services.User.id(store.getState()), store, services, addOnce),
          ),
          startWithEndWith(trainingPlanBottomInProgress(true), trainingPlanBottomInProgress(false)),
        ),
      ),
    );
  };

/** The trainer may have left the editor before the answer came, or be at another phase. */
const editorCloser = (services: Services) => leaveScreen(services, RouteNames.editPlan);

/** The phases that came with the sign-in know nothing of later changes. */
const getPhases = ({ trainingPlans, userPrograms }: RootState, userID: number) =>
  userPrograms.trainingPlans.byUserID[userID]?.data ?? trainingPlans[userID]?.plans ?? [];

/** A new phase whose answer got lost is recognised by its name, which no other one of the program has. */
const findNew$ = (name: string, userID: number, { getState }: StoreHandle, { trainingPlanService }: Services) => {
  const known = getPhases(getState(), userID).map(({ id }) => id);
  return () =>
    trainingPlanService
      .getAll$(userID)
      .pipe(map(({ plans }) => plans.find((plan) => plan.name === name && !known.includes(plan.id))));
};

const showRefusal = (failure: unknown) => {
  const { code, message } = getErrorResponseData(failure) ?? {};
  if (code === RefusalCode.nameTaken) return showInfo(undefined, texts.duplicateNameMessage);
  return showInfo('', message || texts.errorUnableToSave);
};

const savePlanEpic = changing(savePlan, ({ plan, pushBackFlag }, userID, { dispatch }, services) => {
  const leave = editorCloser(services);
  return services.trainingPlanService.set$(plan, pushBackFlag).pipe(
    mergeMap((): Action[] => [fetchTrainingPlanList(userID), ...leave()]),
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
  );
});

const addPlanEpic = changing(addPlan, ({ plan }, userID, store, services, addOnce) => {
  const leave = editorCloser(services);
  return addOnce<{ id: number }>({
    wish: { userID, plan },
    add$: () => services.trainingPlanService.add$(userID, plan),
    find$: findNew$(plan.name, userID, store, services),
  }).pipe(
    mergeMap(({ id }): Action[] => [
      selectTrainingPlan(id, userID),
      fetchTrainingPlanList(userID),
      setPlanType(PlanScheduleType.Schedule),
      ...leave(),
    ]),
    answerFailure((failure): Action[] => [showRefusal(failure)]),
  );
});

const saveAsPlanEpic = changing(saveAsPlan, ({ plan: { id, ...copy } }, userID, store, services, addOnce) => {
  const leave = editorCloser(services);
  return addOnce<{ id: number }>({
    wish: { userID, id, copy },
    add$: () => services.trainingPlanService.saveAs$(id, copy),
    find$: findNew$(copy.name, userID, store, services),
  }).pipe(
    mergeMap((copied): Action[] => [
      selectTrainingPlan(copied.id, userID),
      ...leave(),
      refreshProgramAndPhasesAndWorkouts(),
    ]),
    answerFailure((failure): Action[] => [showRefusal(failure)]),
  );
});

/**
 * An extension whose answer got lost is recognised by the phase's end. Sent once more it would extend the phase twice. By then
 * the phase may stand there with its new end, so that belongs to the look, not to the wish.
 */
const extendPlanEpic = changing(
  extendPlan,
  ({ planId, duration, durationType }, userID, { getState }, { trainingPlanService }, addOnce) => {
    const endOf = (phases: TrainingPlanPhase[]) => phases.find(({ id }) => id === planId)?.endDate;
    const endDate = endOf(getPhases(getState(), userID));
    return addOnce<unknown>({
      wish: { planId, duration, durationType },
      add$: () => trainingPlanService.extend$(userID, planId, duration, durationType),
      find$: () =>
        trainingPlanService
          .getAll$(userID)
          .pipe(map(({ plans }) => (endDate === undefined || endOf(plans) === endDate ? undefined : plans))),
    }).pipe(
      mergeMap((): Action[] => [selectTrainingPlan(planId, userID), refreshProgramAndPhasesAndWorkouts()]),
      answerFailure((failure): Action[] => [showRefusal(failure), refreshProgramAndPhasesAndWorkouts()]),
    );
  },
);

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
