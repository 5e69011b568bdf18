import type { DailyNutrition } from '@/common/nutrition/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    NutritionGraph: { startDate: string; endDate: string };
  }
}

/**
 * The loaded days by user and date, with the last loaded one at the end. An edit is stored here before the server has confirmed
 * it. A loaded day without meals may have no id.
 */
export type DailyNutritionState = {
  days: Record<string, DailyNutrition>;
  /** The owner of each day, by the day's id. Needed because a day in `days` loses its id when its last meal is deleted. */
  owners: Record<number, number>;
  /**
   * The days that have a loading indicator, or whose last load has failed. The keys are those of `days`. A day that was opened by
   * its id has its id as the key until its owner is known.
   */
  loads: Record<string, FetchStatus>;
  /** True for a day that was last loaded while it wasn't open, so the user may not know its latest meals. */
  hidden: Record<string, boolean>;
};

/** The days that the nutrition graph shows. The days and their date range always change together. */
export type NutritionGraphState = {
  startDate: string;
  endDate: string;
  nutrition: DailyNutrition[];
  error: unknown;
  inProgress: boolean;
  refreshInProgress: boolean;
  /** The days of the date ranges that were shown last, by client and first day of the range. */
  recent: Recent<DailyNutrition[]>;
};

export const graphKey = (userID: number, startDate: string) => `${userID}/${startDate}`;

declare module '@/core/store/state' {
  interface RootState {
    dailyNutrition: DailyNutritionState;
    nutritionReducer: NutritionGraphState;
  }
}
