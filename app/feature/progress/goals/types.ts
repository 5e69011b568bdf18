import type { PlanGoalValues } from '@/feature/nutrition/mealPlanner/types/plan';
import type { PlanStatus } from '@/feature/progress/habits/types';

/** What a goal is about, as records carry it. */
export const goalTypes = {
  /** A line of text, whose progress is set by hand. */
  custom: 'textGoal',
  textGoal: 'textGoal',
  weight: 'weightGoal',
  nutrition: 'nutritionGoal',
} as const;
export type GoalType = (typeof goalTypes)[keyof typeof goalTypes];

/** What a nutrition goal fixes: the calories alone, the protein as well, or how all of them are made up. */
export const nutritionGoalTypes = { calorieOnly: 'calorieOnly', protein: 'protein', fullMacros: 'fullMacros' } as const;
export type NutritionGoalType = keyof typeof nutritionGoalTypes;

export const macroTypes = { protein: 'protein', carbs: 'carbs', fat: 'fat' } as const;
export type MacroType = keyof typeof macroTypes;

/** Where a client logs meals: the values of the setting `nutritionTrackingPerference`. */
export const mealTrackingTypes = {
  quillmoor: 'trackWithQM',
  mfp: 'trackWithMFP',
  fitbit: 'trackWithFitbit',
} as const;
export type MealTrackingType = (typeof mealTrackingTypes)[keyof typeof mealTrackingTypes];

/** How meals are logged in the app itself: the values of the setting `nutritionTrackingWorkflow`. */
export const mealTrackingWorkflow = { mealPhoto: 'mealPhoto', fullMeal: 'fullMeal' } as const;

/** Of a day. The percents are shares of its calories. Null where the goal leaves it open. */
export type MacroSplit = Record<`${MacroType}Grams` | `${MacroType}Percent`, number | null>;

/** A goal as the server lists it. What its kind doesn't have is missing. */
export type GoalRecord = Partial<MacroSplit> & {
  id: number;
  /** A `GoalType`, or one that this version doesn't know. */
  type: string;
  /** When it was reached. Missing while it is under way. */
  achieved?: string;

  /** Of a custom goal: what is to be done, and how much of it is, in percent. */
  text?: string;
  progress?: number;

  /** In the unit that the list was asked for. */
  weightGoal?: number;
  startWeight?: number;
  currentWeight?: number;

  /** A day. */
  caloricGoal?: number;
  /** By how many percent each target may be missed. */
  nutritionDeviation?: number;
  trackingType?: MealTrackingType;
};

/** What a goal's tile shows. */
export type GoalTileData = Pick<GoalRecord, 'id' | 'type' | 'achieved'> & {
  title: string;
  currentProgress?: CurrentProgress;
  /** Of a custom goal, the first one is its progress. */
  progressBar?: GoalProgress[];
};
export type CurrentProgress = { value: number; unit: string };
export type GoalProgress = {
  progress: number;
  color: string;
  progressValue?: string;
  label?: string;
  progressLabel?: string;
};

type GoalsListState = {
  /** The goals under way, by user. */
  byId: Record<number, GoalRecord[] | undefined>;
  /** Those achieved, the latest first, as many as have been scrolled to. */
  achievedById: Record<number, GoalRecord[] | undefined>;
  /** How many of the latter the server has, of the user whose were loaded last. */
  total?: number;
  inProgress: boolean;
  /** More of those achieved are loading. */
  bottomInProgress: boolean;
  /** The time frame that the goals and habits tab shows. */
  goalsAndHabitsTitleMenu: PlanStatus;
};

/* The goal that is being edited. A new one has no id. */
type Edited = { id: number | null };
export type CustomGoalState = Edited & {
  text: string;
  /** What a goal that is there says, as far as its user knows. */
  seen?: string;
};
export type WeightGoalState = Edited & {
  /** As typed, or as it was. */
  weightGoal: string | number | null;
  currentWeight: string | number | null;
  /** The user has typed a current weight, so the one that was measured last no longer counts. */
  isWeightTyped: boolean;
  /** The weight to reach of a goal that is there, as it was when its editor was opened. */
  seen?: number | null;
};
export type NutritionGoalState = Edited &
  MacroSplit & {
    goalType: NutritionGoalType;
    trackingType: MealTrackingType;
    caloricGoal: number | null;
    nutritionDeviation: number | null;
    /** What is to change of the meal plan that follows it. */
    plan?: Partial<PlanGoalValues>;
    /** As it was when its editor was opened. */
    seen?: NutritionGoalRequest;
  };

/**
 * The goals of the users that have been looked at, and the one that is being edited. The epics fill both; the editors
 * change the latter, which is back at its beginning whenever one opens or closes.
 */
export type GoalsState = {
  list: GoalsListState;
  customGoal: CustomGoalState;
  weightGoal: WeightGoalState;
  nutritionGoal: NutritionGoalState;
};

/** What is sent of a nutrition goal: what it leaves open is null, or the server would keep what was there. */
export type NutritionGoalRequest = MacroSplit &
  Pick<NutritionGoalState, 'caloricGoal' | 'nutritionDeviation' | 'trackingType'>;

declare module '@/core/store/state' {
  interface RootState {
    goals: GoalsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    AddGoal: { title: string; fromType?: PlanStatus };
    /** A trainer opens a client's. */
    AllGoals: { title: string; clientID?: number };
    FitnessGoal: { id: number };
  }
}
