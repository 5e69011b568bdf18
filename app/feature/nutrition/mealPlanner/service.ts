import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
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
      .fetch$<MealPlanAnswer | undefined>({ url: paths.get, body: { userid } })
      .pipe(map(({ data }) => toPlan(data)));
  }

  /** Makes a plan, and the nutrition goal that it follows. */
  generate$(body: MealPlanRequest) {
    return this.service.fetch$({ url: paths.generate, body });
  }

  /** Makes the plan anew for another goal, which becomes the nutrition goal. */
  regenerateMealPlan$(body: MealPlanGoalRequest) {
    return this.service.fetch$({ url: paths.setGoal, body });
  }

  swapMeal$(body: SwapRequest) {
    return this.service.fetch$({ url: paths.swapMeal, body });
  }

  /** Where the PDF is that the server produces. */
  getPDFUrl$(userID: number) {
    return this.service
      .fetch$<{ mealPlanPDFUrl: string }>({ url: paths.getPDFUrl, body: { userID } })
      .pipe(map(({ data }) => data));
  }

  /** Changes what a plan says of itself, such as its name. */
  setMealPlan$(userID: number, mealPlan: Partial<MealPlanRecord>) {
    return this.service.fetch$({ url: paths.set, body: { userID, mealPlan } }).pipe(map(({ data }) => data));
  }

  deleteMealPlan$(userID: number) {
    return this.service.fetch$({ url: paths.delete, body: { userID } }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    mealPlanService: MealPlanService;
  }
}
