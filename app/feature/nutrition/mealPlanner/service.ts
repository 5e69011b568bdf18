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

/** A slot whose meal isn't named is empty. */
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

/** A client without a plan gets an empty answer, or none. */
const toPlan = ({ mealPlanDays, ...plan }: MealPlanAnswer = {}): MealPlanAnswer | undefined => {
  if (!plan.mealPlanType) return undefined;
  if (plan.mealPlanType !== MealPlanTypes.planner) return plan;
  return { ...plan, mealPlanDays: readList(mealPlanDays).map(toDay) };
};

type SwapRequest = Pick<MealToSwap, 'mealPlanId' | 'mealType'> & {
  userId: number;
  day: number;
  mealTemplateId: number;
  multiplier: number;
  /** The client is told. */
  sendNotification: boolean;
};

/** The clients' meal plans. */
export class MealPlanService {
  constructor(readonly service: RequestService) {}

  /** A client's plan with its days; nothing when there is none. */
  get$(userid: number) {
    return this.service
      .read$<MealPlanAnswer | undefined>({ url: paths.get, body: { userid } })
      .pipe(map(({ data }) => toPlan(data)));
  }

  /** The client hears of each plan that is made. `known` is the one that it takes the place of. */
  private make$(url: string, body: MealPlanGoalRequest, known?: number) {
    const isIt = ({ caloriesTarget, macroSplit, mealsPerDay }: MealPlanAnswer) =>
      caloriesTarget === body.caloriesTarget && macroSplit === body.macroSplit && mealsPerDay === body.mealsPerDay;
    return this.service.add$<unknown, unknown, number | undefined>(
      { url, body, record: records.mealPlan(body.userId) },
      {
        mark: known,
        find$: (before) =>
          this.get$(body.userId).pipe(map((plan) => (plan && plan.id !== before && isIt(plan) ? plan : undefined))),
      },
    );
  }

  /** Makes a plan, and the nutrition goal that it follows. */
  generate$(body: MealPlanRequest, known?: number) {
    return this.make$(paths.generate, body, known);
  }

  /** Makes the plan anew for another goal, which becomes the nutrition goal. */
  regenerateMealPlan$(body: MealPlanGoalRequest, known?: number) {
    return this.make$(paths.setGoal, body, known);
  }

  /** Tells whether that meal is planned now: what somebody else has planned there since a try without an answer is newer. */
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
      .set$({ ...request, read$, edit, body: (planned) => (planned === wanted ? body : undefined) })
      .pipe(map(({ sent }) => sent !== undefined));
  }

  /** Where the PDF is that the server produces. */
  getPDFUrl$(userID: number) {
    return this.service
      .read$<{ mealPlanPDFUrl: string }>({ url: paths.getPDFUrl, body: { userID } })
      .pipe(map(({ data }) => data));
  }

  /** Changes what a plan says of itself, such as its name. The client hears of it. */
  setMealPlan$(userID: number, mealPlan: Partial<MealPlanRecord>) {
    return this.service.tell$({ url: paths.set, body: { userID, mealPlan } }).pipe(map(({ data }) => data));
  }

  /**
   * Deletes the plan that is `known`, or that of the first look: the server knows only whose it is, and somebody may have made
   * another one. Gives that.
   */
  deleteMealPlan$(userID: number, known?: number) {
    let id = known;
    let other: MealPlanAnswer | undefined;
    return this.service
      .remove$({
        url: paths.delete,
        record: records.mealPlan(userID),
        read$: (own) => new MealPlanService(own).get$(userID),
        body: { userID },
        when(plan) {
          id ??= plan?.id;
          other = plan?.id === id ? undefined : plan;
          return plan !== undefined && !other;
        },
      })
      .pipe(map(() => other));
  }
}

declare module '@/core/store/state' {
  interface Services {
    mealPlanService: MealPlanService;
  }
}
