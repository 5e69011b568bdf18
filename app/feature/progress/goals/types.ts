import type { PlanGoalValues } from '@/feature/nutrition/mealPlanner/types/plan';
import type { PlanStatus } from '@/feature/progress/habits/types';

/** The types of goals, with the names that the server uses. */
export const goalTypes = {
  /** A goal described by a text. The user sets its progress. */
  custom: 'textGoal',
  textGoal: 'textGoal',
  weight: 'weightGoal',
  nutrition: 'nutritionGoal',
} as const;
export type GoalType = (typeof goalTypes)[keyof typeof goalTypes];

/** What a nutrition goal sets: only the calories, also the protein, or all macros. */
export const nutritionGoalTypes = { calorieOnly: 'calorieOnly', protein: 'protein', fullMacros: 'fullMacros' } as const;
export type NutritionGoalType = keyof typeof nutritionGoalTypes;

export const macroTypes = { protein: 'protein', carbs: 'carbs', fat: 'fat' } as const;
export type MacroType = keyof typeof macroTypes;

/** The app in which a client logs meals: the values of the setting `nutritionTrackingPerference`. */
export const mealTrackingTypes = {
  quillmoor: 'trackWithQM',
  mfp: 'trackWithMFP',
  fitbit: 'trackWithFitbit',
} as const;
export type MealTrackingType = (typeof mealTrackingTypes)[keyof typeof mealTrackingTypes];

/** How a client logs meals in this app: the values of the setting `nutritionTrackingWorkflow`. */
export const mealTrackingWorkflow = { mealPhoto: 'mealPhoto', fullMeal: 'fullMeal' } as const;

/** The macros of one day. The percentages are shares of the day's calories. `null` if the goal doesn't set the macro. */
export type MacroSplit = Record<`${MacroType}Grams` | `${MacroType}Percent`, number | null>;

/** A goal as the server sends it. Fields that its type doesn't use are missing. */
export type GoalRecord = Partial<MacroSplit> & {
  id: number;
  /** A `GoalType`, or a type that this version doesn't know. */
  type: string;
  /** The date of achievement. Missing for a current goal. */
  achieved?: string;

  /** The text of a custom goal. */
  text?: string;
  /** The progress of a custom goal in percent. */
  progress?: number;

  /** The target weight. All weights of a goal are in the unit that the request asked for. */
  weightGoal?: number;
  startWeight?: number;
  currentWeight?: number;

  /** Calories per day. */
  caloricGoal?: number;
  /** How many percent a day's values may be above or below those of the goal. */
  nutritionDeviation?: number;
  trackingType?: MealTrackingType;
};

/** The data of a goal's tile. */
export type GoalTileData = Pick<GoalRecord, 'id' | 'type' | 'achieved'> & {
  title: string;
  currentProgress?: CurrentProgress;
  /** The bar's sections. A custom goal has one, with its progress. */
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
  /** The current goals, by user. */
  byId: Record<number, GoalRecord[] | undefined>;
  /** The achieved goals by user, the latest first. Contains the pages that have been loaded. */
  achievedById: Record<number, GoalRecord[] | undefined>;
  /** How many achieved goals the server has, by user. */
  totals: Record<number, number | undefined>;
  /** True while the next page of achieved goals is loading. */
  bottomInProgress: boolean;
  /** The time frame that the goals and habits tab shows. */
  goalsAndHabitsTitleMenu: PlanStatus;
};

/* The goal in an open form. A new goal has no id. */
type Edited = { id: number | null };
export type CustomGoalState = Edited & {
  text: string;
  /** The text of an existing goal when its form was opened. */
  seen?: string;
};
export type WeightGoalState = Edited & {
  /** The text that the user has typed, or the saved number. */
  weightGoal: string | number | null;
  currentWeight: string | number | null;
  /** True if the user has typed a current weight. It then replaces the last measured one. */
  isWeightTyped: boolean;
  /** The target weight of an existing goal when its form was opened. */
  seen?: number | null;
};
export type NutritionGoalState = Edited &
  MacroSplit & {
    goalType: NutritionGoalType;
    trackingType: MealTrackingType;
    caloricGoal: number | null;
    nutritionDeviation: number | null;
    /** Changes to the meal plan that was made for this goal. */
    plan?: Partial<PlanGoalValues>;
    /** The goal when its form was opened. */
    seen?: NutritionGoalRequest;
  };

/**
 * The lists of goals that have been loaded, and the goal in the open form. Forms change only that goal, which is reset whenever
 * a form opens or closes.
 */
export type GoalsState = {
  /** True while a user's goals are loading, by user id. */
  inProgress: Record<number, boolean>;
  list: GoalsListState;
  customGoal: CustomGoalState;
  weightGoal: WeightGoalState;
  nutritionGoal: NutritionGoalState;
};

/**
 * The fields of a nutrition goal in a request. Unset fields are sent as `null`, otherwise the server would keep the old values.
 */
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
    /** `clientID` is given if a trainer opens a client's goals. */
    AllGoals: { title: string; clientID?: number };
    FitnessGoal: { id: number };
  }
}
