import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, EMPTY, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { appStartFinished, cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { showInfo, showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { refreshNutritionTabInProgress } from '@/feature/nutrition/dailyNutrition/actions';
import { nutritionGraphReducer } from '@/feature/nutrition/dailyNutrition/reducer/nutritionGraph';
import {
  createMealPlan,
  fetchMealPlan,
  forgetMealPlan,
  openCreateMealPlan,
  setMealPlanMeal,
  storeMealPlan,
  uploadMealPlanFile,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { restoredPdfEpic, uploadMealPlanFileEpic } from '@/feature/nutrition/mealPlanner/epics/pdf';
import { planEpics } from '@/feature/nutrition/mealPlanner/epics/plan';
import { mealPlanDaysReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlanDays';
import { mealPlanReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlans';
import { isMealPlanKnown } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanAnswer, MealPlanRequest, MealPlansState } from '@/feature/nutrition/mealPlanner/types/plan';
import { MEAL_PLAN_PDF } from '@/feature/people/attachments/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const CLARA = 11;
const plan = (id: number): MealPlanAnswer => ({ id, mealPlanType: 'planner', mealPlanDays: [] });

const start = (queue: object[] = [], server: object = {}) => {
  /** The requested plans. The test responds to each. */
  const asked: Subject<MealPlanAnswer | undefined>[] = [];
  const seen: string[] = [];
  const middleware = createEpicMiddleware(
    servicesWith({
      fileService: { ...server, isUploadProgressAction: uploadProgress.match } as any,
      mealPlanService: {
        generate$: () => of({}),
        get$: () => {
          const answer = new Subject<MealPlanAnswer | undefined>();
          asked.push(answer);
          return answer;
        },
        ...server,
      } as any,
      NavigationService: {
        selectors: {
          getSnapshot: () => ({ routes: [{ key: 'plan' }], index: 0 }),
          placeInFront: () => 'Main/MealPlanner',
        },
      } as any,
      User,
      userService: {} as any,
    }),
  );
  const state = stateOf('fullClient', {
    uploader: { queue, inProgressItem: { id: 7, type: '', fileInfo: {} } },
    mealPlanDays: { mealsByUser: {} },
  } as any);
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const prompts: ReturnType<typeof showPromt>['payload'][] = [];
  let newest: Action | undefined;
  const log = (slice = null, action: Action) => {
    seen.push(action.type);
    if (showPromt.match(action)) prompts.push(action.payload);
    newest = action;
    return slice;
  };
  const { mealPlans, ...rest } = state;
  const slices = combineReducers({
    ...others,
    mealPlanDays: mealPlanDaysReducer,
    mealPlans: mealPlanReducer,
    nutritionReducer: nutritionGraphReducer,
    log,
  });
  const store = createStore(slices, rest as any, applyMiddleware(middleware));
  middleware.run(combineEpics(planEpics, uploadMealPlanFileEpic, restoredPdfEpic));
  const plans = () => (store.getState() as unknown as { mealPlans: MealPlansState }).mealPlans;
  const isKnown = () => isMealPlanKnown(CLARA)(store.getState() as unknown as RootState);
  return { asked, isKnown, last: () => newest, prompts, seen, plans, send: store.dispatch };
};

test('only the newest load counts, and none for a client who isn’t selected any more', () => {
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

test('a load that started before a swap doesn’t undo it, and the next load shows the swaps of others', () => {
  const { asked, plans, send } = start();
  const meal = { mealTemplateId: 5, mealName: 'Soup', templateType: 'system', multiplier: 1 } as const;
  const swapped = { day: 1, mealType: 'lunch', swappingMeal: meal, multiplier: 1, newCaloriesSummary: null } as const;
  send(fetchMealPlan());
  send(setMealPlanMeal({ userId: 12, ...swapped }));
  expect(plans().inProgress).toBe(true);
  send(setMealPlanMeal({ userId: CLARA, ...swapped }));
  asked[0].next(plan(1));
  expect(plans().data[CLARA]).toBeUndefined();
  asked[1].next(plan(2));
  asked[1].complete();
  expect([plans().data[CLARA]?.id, plans().inProgress]).toEqual([2, false]);
});

test('a client without a plan is still known to have none when a reload fails, until they get a new plan', () => {
  const { asked, plans, send, isKnown } = start();
  const fail = () => asked.at(-1)?.error(new Error('offline'));
  const load = () => {
    send(inPlace(fetchMealPlan()));
    const isAwaited = plans().inProgress;
    fail();
    return [isAwaited, isKnown(), plans().failedToFetchMeals];
  };
  expect(load()).toEqual([true, false, true]);
  send(fetchMealPlan());
  asked.at(-1)?.next(undefined);
  asked.at(-1)?.complete();
  expect(load()).toEqual([false, true, false]);
  send(forgetMealPlan(CLARA));
  expect(load()).toEqual([true, false, true]);
});

test('a plan that a colleague has changed shows a loading indicator and a message, also if its tab opens meanwhile', () => {
  const { asked, last, send, seen } = start();
  send(fetchMealPlan());
  asked[0].next(plan(1));
  asked[0].complete();
  const fail = () => {
    seen.length = 0;
    asked.at(-1)?.error(new Error('offline'));
    return [seen.includes(showInfo.type), last()];
  };
  const silent = inPlace(fetchMealPlan());
  send(silent);
  expect(fail()).toEqual([false, silent]);
  send(fetchMealPlan());
  expect(last()).toEqual(refreshNutritionTabInProgress(true));
  send(silent);
  expect(fail()).toEqual([true, refreshNutritionTabInProgress(false)]);
});

describe('a PDF', () => {
  const file = {
    id: 7,
    type: MEAL_PLAN_PDF,
    fileInfo: { attachTo: CLARA, uri: 'plan.pdf', mealPlanName: 'Race week' },
  };
  const old = plan(1);
  const pdf: MealPlanAnswer = { id: 2, mealPlanType: 'file', mealPlanName: 'Race week' };
  const newer = plan(3);

  /** `ends` is the result of the upload, `leaves` the plan that the server has afterwards. */
  const upload = ({
    has = old as MealPlanAnswer | undefined,
    leaves = pdf as MealPlanAnswer | undefined,
    ends = EMPTY as Observable<never>,
    replaces = 1 as number | undefined,
    failed = undefined as boolean | undefined,
  }) => {
    let current = has;
    const did: string[] = [];
    const it = start([], {
      get$: () => defer(() => of(current)),
      deleteMealPlan$: () => {
        did.push(`delete ${current?.id}`);
        current = pdf;
        return of({});
      },
      uploadFile$: () =>
        defer(() => {
          did.push('send');
          current = leaves;
          return ends;
        }),
    });
    for (const action of storeMealPlan(current, CLARA)) it.send(action);
    it.send(uploadMealPlanFile({ ...file, failed, fileInfo: { ...file.fileInfo, replaces } }));
    const end = [nextFile, uploadFailed, cancelUpload].find(({ type }) => it.seen.includes(type))?.type;
    return { ...it, did: [...did, end], plan: current?.id };
  };
  const refused = throwError(() => 500);

  test.each([
    ['takes the place of a plan', {}, ['send', 'NEXT_FILE'], 2],
    ['has the old plan removed that the server keeps', { leaves: old }, ['send', 'delete 1', 'NEXT_FILE'], 2],
    ['that fails costs nobody a plan', { leaves: old, ends: refused }, ['send', 'UPLOAD_FAILED'], 1],
    ['has arrived though its answer got lost', { ends: refused }, ['send', 'NEXT_FILE'], 2],
    ['is not sent again when it is there', { has: pdf, failed: false }, ['NEXT_FILE'], 2],
    ['leaves a plan alone that was made since', { has: newer, failed: false }, ['CANCEL_UPLOAD'], 3],
    ['leaves one alone that comes in the meantime', { leaves: newer }, ['send', 'NEXT_FILE'], 3],
  ])('%s', (_what, way, did, left) => {
    const uploaded = upload(way);
    expect([uploaded.did, uploaded.plan, uploaded.plans().inProgress]).toEqual([did, left, false]);
  });

  test('replaces a newer plan if the trainer confirms it', () => {
    const { prompts, last } = upload({ has: newer, failed: false });
    expect(prompts[0].message).toContain('Race week');
    prompts[0].buttons?.[1].onPress?.();
    expect(last()).toEqual(addFile({ type: MEAL_PLAN_PDF, fileInfo: { ...file.fileInfo, replaces: 3 } }));
  });

  test('is uploaded until its own upload is cancelled', () => {
    const { plans, seen, send } = upload({ ends: NEVER });
    send(cancelUpload({ id: 8 }));
    expect(plans().inProgress).toBe(true);
    seen.length = 0;
    send(cancelUpload({ id: 7 }));
    expect(seen).toEqual(['CANCEL_UPLOAD', 'MEAL_PLAN_ACTIVITY_INDICATOR']);
  });
});

test('a new plan closes its own form, not that of the next selected client', async () => {
  const { asked, seen, send } = start();
  const closed = () => seen.filter((type) => type === navigateBack.type).length;
  const make = async (form: string, userId: number) => {
    saveOn(form, () => send(createMealPlan({ userId } as MealPlanRequest)));
    // Waits for the connection check.
    await new Promise(setImmediate);
    asked.at(-1)?.complete();
    return closed();
  };
  expect([await make('left', 12), await make('plan', CLARA)]).toEqual([0, 1]);
});

test('a client’s first plan isn’t removed by a late response to the load that its form has started', async () => {
  const { asked, plans, send } = start();
  send(openCreateMealPlan());
  expect(asked).toHaveLength(1);
  await saveOn('plan', async () => send(createMealPlan({ userId: CLARA } as MealPlanRequest)));
  asked[1].next(plan(2));
  asked[0].next(undefined);
  expect(plans().data[CLARA]?.id).toBe(2);
});

test('after a kill during the upload of a PDF the user can repeat or cancel it, unless it has arrived', () => {
  const file = { id: 7, type: 'mealPlanPdf', failed: true, fileInfo: { attachTo: 12, mealPlanName: 'Race week' } };
  const queue = [file, { ...file, id: 8, failed: false }];
  const arrived = start(queue, { get$: () => of({ id: 2, mealPlanType: 'file', mealPlanName: 'Race week' }) });
  arrived.send(appStartFinished());
  expect([arrived.prompts, arrived.last()]).toEqual([[], retryUpload({ id: 7 })]);

  const answers = [of(undefined), throwError(() => new Error('offline'))].map((plan$, choice) => {
    const { prompts, seen, send } = start(queue, { get$: () => plan$ });
    send(appStartFinished());
    expect(prompts.map(({ message }) => message)).toEqual([expect.stringContaining('Race week')]);
    prompts[0].buttons?.[choice].onPress?.();
    return seen.at(-1);
  });
  expect(answers).toEqual([cancelUpload.type, retryUpload.type]);
});
