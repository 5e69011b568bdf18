import { applyMiddleware, combineReducers, createStore } from 'redux';
import { concat, of, Subject } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { appStartFinished, cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { showPromt } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import {
  createMealPlan,
  fetchMealPlan,
  setMealPlanMeal,
  storeMealPlan,
  uploadMealPlanFile,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { restoredPdfEpic, uploadMealPlanFileEpic } from '@/feature/nutrition/mealPlanner/epics/pdf';
import { planEpics } from '@/feature/nutrition/mealPlanner/epics/plan';
import { mealPlanReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlans';
import type { MealPlanAnswer, MealPlanRequest, MealPlansState } from '@/feature/nutrition/mealPlanner/types/plan';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const CLARA = 11;
const plan = (id: number): MealPlanAnswer => ({ id, mealPlanType: 'planner', mealPlanDays: [] });

const start = (queue: object[] = []) => {
  /** The plans that were asked for, each to be answered. */
  const asked: Subject<MealPlanAnswer>[] = [];
  const arrived = new Subject<never>();
  const deleted: number[] = [];
  const seen: string[] = [];
  const middleware = createEpicMiddleware(
    servicesWith({
      fileService: {
        uploadFile$: () => concat(of(uploadProgress(50)), arrived),
        isUploadProgressAction: uploadProgress.match,
      } as any,
      mealPlanService: {
        generate$: () => of({}),
        get$: () => {
          const answer = new Subject<MealPlanAnswer>();
          asked.push(answer);
          return answer;
        },
        deleteMealPlan$: (userID: number) => {
          deleted.push(userID);
          return of({});
        },
      } as any,
      NavigationService: {
        selectors: { currentScreenKey: () => 'plan', currentScreenName: () => 'CreateMealPlan' },
      } as any,
      User,
      userService: {} as any,
    }),
  );
  const state = stateOf('fullClient', {
    uploader: { queue, inProgressItem: { id: 7, type: '', fileInfo: {} } },
  } as any);
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const prompts: ReturnType<typeof showPromt>['payload'][] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action.type);
    if (showPromt.match(action)) prompts.push(action.payload);
    return slice;
  };
  const { mealPlans, ...rest } = state;
  const slices = combineReducers({ ...others, mealPlans: mealPlanReducer, log });
  const store = createStore(slices, rest as any, applyMiddleware(middleware));
  middleware.run(combineEpics(planEpics, uploadMealPlanFileEpic, restoredPdfEpic));
  const plans = () => (store.getState() as unknown as { mealPlans: MealPlansState }).mealPlans;
  return { asked, arrived, deleted, prompts, seen, plans, send: store.dispatch };
};

test('of two loads the newer one counts, and none for a client who is no longer in view', () => {
  const { asked, plans, send } = start();
  send(fetchMealPlan());
  send(fetchMealPlan());
  expect(plans().inProgress).toBe(true);
  asked[0].next(plan(1));
  asked[1].next(plan(2));
  asked[1].complete();
  expect([plans().data[CLARA]?.id, plans().inProgress]).toEqual([2, false]);

  send(fetchMealPlan());
  send(saveSessionUser(12));
  asked[2].next(plan(3));
  expect(plans().data[CLARA]?.id).toBe(2);
});

test('a load that began before a swap doesn’t take it back', () => {
  const { asked, plans, send } = start();
  const meal = { mealTemplateId: 5, mealName: 'Soup', templateType: 'system', multiplier: 1 } as const;
  const swapped = { day: 1, mealType: 'lunch', swappingMeal: meal, multiplier: 1, newCaloriesSummary: null } as const;
  send(fetchMealPlan());
  send(setMealPlanMeal({ userId: 12, ...swapped }));
  expect(plans().inProgress).toBe(true);
  send(setMealPlanMeal({ userId: CLARA, ...swapped }));
  asked[0].next(plan(1));
  expect([plans().data[CLARA], plans().inProgress]).toEqual([undefined, false]);
});

test('a PDF is sent until it is there or its own upload is cancelled', () => {
  const file = { id: 7, type: 'mealPlanPdf', fileInfo: { attachTo: CLARA, uri: 'plan.pdf' } };
  const { asked, arrived, deleted, plans, seen, send } = start();
  for (const action of storeMealPlan(plan(1), CLARA)) send(action);
  send(uploadMealPlanFile(file));
  expect([deleted, plans().data[CLARA], plans().inProgress]).toEqual([[CLARA], undefined, true]);
  send(cancelUpload({ id: 8 }));
  expect(plans().inProgress).toBe(true);
  seen.length = 0;
  arrived.complete();
  asked[0].next({ id: 2, mealPlanType: 'file' });
  asked[0].complete();
  expect([plans().data[CLARA]?.id, plans().inProgress, seen.includes('NEXT_FILE')]).toEqual([2, false, true]);

  const other = start();
  other.send(uploadMealPlanFile(file));
  other.seen.length = 0;
  other.send(cancelUpload({ id: 7 }));
  other.arrived.complete();
  expect([other.deleted, other.plans().inProgress]).toEqual([[], false]);
  expect(other.seen).toEqual(['CANCEL_UPLOAD', 'MEAL_PLAN_ACTIVITY_INDICATOR']);
});

test('a new plan closes the form that it comes from, and not that of the client who is in view by then', () => {
  const { asked, seen, send } = start();
  const closed = () => seen.filter((type) => type === navigateBack.type).length;
  const make = (userId: number) => {
    send(createMealPlan({ userId } as MealPlanRequest));
    asked.at(-1)?.complete();
    return closed();
  };
  expect([make(12), make(CLARA)]).toEqual([0, 1]);
});

test('a PDF that a kill has cut off is told of at the next start, and is sent again or given up', () => {
  const answers = [0, 1].map((choice) => {
    const file = { id: 7, type: 'mealPlanPdf', failed: true, fileInfo: { attachTo: 12, mealPlanName: 'Race week' } };
    const { prompts, seen, send } = start([file, { ...file, id: 8, failed: false }]);
    send(appStartFinished());
    expect(prompts.map(({ message }) => message)).toEqual([expect.stringContaining('Race week')]);
    prompts[0].buttons?.[choice].onPress?.();
    return seen.at(-1);
  });
  expect(answers).toEqual([cancelUpload.type, retryUpload.type]);
});
