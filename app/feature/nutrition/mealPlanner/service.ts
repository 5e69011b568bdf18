import { map, type Observable } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { mealPlanPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import {
  type MealPlanAnswer,
  type MealPlanDay,
  type MealPlanGoalRequest,
  type MealPlanRecord,
  type MealPlanRequest,
  MealPlanTypes,
  mealPlanSlots,
  type PlannedMeal,
} from '@/feature/nutrition/mealPlanner/types/plan';
import type { MealToSwap } from '@/feature/nutrition/mealPlanner/types/swap';

/** Converts a planned day from the server. Leaves out meals without an id. */
const toDay = (sent: MealPlanDay, index: number): MealPlanDay => {
  const { day = index + 1, caloriesSummary } = sent;
  const meals = mealPlanSlots.flatMap((slot): [string, PlannedMeal][] => {
    const meal = sent[slot];
    return meal?.mealTemplateId
      ? [[slot, { ...meal, mealName: meal.mealName ?? '', multiplier: meal.multiplier ?? 1 }]]
      : [];
  });
  return { day, caloriesSummary, ...Object.fromEntries(meals) };
};

/** Converts a plan from the server. Returns `undefined` for a client without a plan: the response is empty or missing then. */
const toPlan = ({ mealPlanDays, ...plan }: MealPlanAnswer = {}): MealPlanAnswer | undefined => {
  if (!plan.mealPlanType && plan.id === undefined) return undefined;
  if (!plan.mealPlanType) throw new Error('The answer lacks the kind of plan');
  if (plan.mealPlanType !== MealPlanTypes.planner) return plan;
  return { ...plan, mealPlanDays: readList(mealPlanDays).map(toDay) };
};

type SwapRequest = Pick<MealToSwap, 'mealPlanId' | 'mealType'> & {
  userId: number;
  day: number;
  mealTemplateId: number;
  multiplier: number;
  /** Whether the client gets a notification. */
  sendNotification: boolean;
};

/**
 * The content that is lost when the plan is deleted or replaced. Shows whether others have changed the plan since the user has
 * seen it.
 */
const toSeen = ({ id, mealPlanDays = [] }: MealPlanAnswer = {}) => ({
  id,
  meals: mealPlanDays.flatMap(({ day, ...slots }) =>
    mealPlanSlots.map((slot) => `${day} ${slot} ${slots[slot]?.mealTemplateId} ${slots[slot]?.multiplier}`),
  ),
});

type Seen = ReturnType<typeof toSeen>;

/** Requests for clients' meal plans. */
export class MealPlanService {
  constructor(readonly service: RequestService) {}

  /** Returns a client's plan with its days, or `undefined` if there is none. */
  get$(userid: number) {
    return this.service
      .read$<MealPlanAnswer | undefined>({ url: paths.get, body: { userid } })
      .pipe(map(({ data }) => toPlan(data)));
  }

  private ofPlan(userID: number) {
    const read$ = (own: RequestService) => new MealPlanService(own).get$(userID).pipe(map(toSeen));
    return { record: records.mealPlan(userID), read$ };
  }

  /**
   * Creates a plan that replaces the one that the user has `seen`. Must not run twice, because the client gets a notification
   * each time.
   */
  private make$(url: string, body: MealPlanGoalRequest, seen?: MealPlanAnswer) {
    const isIt = ({ caloriesTarget, macroSplit, mealsPerDay }: MealPlanAnswer) =>
      caloriesTarget === body.caloriesTarget && macroSplit === body.macroSplit && mealsPerDay === body.mealsPerDay;
    return this.service.add$<unknown, unknown, number | undefined, Seen>(
      { ...this.ofPlan(body.userId), url, seen: seen && toSeen(seen), edit: (plan) => plan, body: () => body },
      {
        duplicateKey: body,
        mark: seen?.id,
        find$: (before) =>
          this.get$(body.userId).pipe(map((plan) => (plan && plan.id !== before && isIt(plan) ? plan : undefined))),
      },
    );
  }

  /** Creates a plan and its nutrition goal. */
  generate$(body: MealPlanRequest, seen: MealPlanAnswer = {}) {
    return this.make$(paths.generate, body, seen);
  }

  /** Creates a new plan for another goal. It becomes the nutrition goal. */
  regenerateMealPlan$(body: MealPlanGoalRequest, seen?: MealPlanAnswer) {
    return this.make$(paths.setGoal, body, seen);
  }

  /**
   * Replaces a meal and returns whether the plan contains the new one now. If another user changes the same meal between two
   * attempts, the second attempt keeps that newer change.
   */
  swapMeal$(body: SwapRequest): Observable<boolean> {
    const { userId, mealPlanId, day, mealType, mealTemplateId, multiplier, sendNotification } = body;
    const request = { url: paths.swapMeal, record: records.mealPlan(userId) };
    const read$ = (own = this.service) =>
      new MealPlanService(own).get$(userId).pipe(
        map((plan) => {
          const meal = plan?.mealPlanDays?.find((one) => one.day === day)?.[mealType];
          return `${meal?.mealTemplateId} ${meal?.multiplier} of ${plan?.id}`;
        }),
      );
    const wanted = `${mealTemplateId} ${multiplier} of ${mealPlanId}`;
    if (sendNotification) {
      const find$ = () => read$().pipe(map((planned) => planned === wanted || undefined));
      return this.service.add$({ ...request, body }, { find$ }, () => true);
    }
    const edit = { seen: '', edited: wanted };
    return this.service
      .set$({ ...request, read$, edit, texts: [], body: (planned) => (planned === wanted ? body : undefined) })
      .pipe(map(({ sent }) => sent !== undefined));
  }

  /** Returns the address of the PDF that the server creates. */
  getPDFUrl$(userID: number) {
    return this.service
      .read$<{ mealPlanPDFUrl: string }>({ url: paths.getPDFUrl, body: { userID } })
      .pipe(map(({ data }) => data));
  }

  /** Changes details of the plan, such as its name. The client gets a notification. */
  setMealPlan$(userID: number, mealPlan: Partial<MealPlanRecord>) {
    return this.service.sendOnce$({ url: paths.set, body: { userID, mealPlan } }).pipe(map(({ data }) => data));
  }

  /**
   * Deletes a client's plan. The request has no plan id and deletes the current plan. So this fails if the current plan isn't
   * the one that the user has `seen`.
   */
  deleteMealPlan$(userID: number, seen?: MealPlanAnswer) {
    const request = { ...this.ofPlan(userID), url: paths.delete, body: { userID } };
    return this.service.remove$({
      ...request,
      seen: seen && toSeen(seen),
      when: ({ id }: Seen) => id !== undefined,
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    mealPlanService: MealPlanService;
  }
}
