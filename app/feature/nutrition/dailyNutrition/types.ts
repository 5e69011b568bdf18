import type { DailyNutrition } from '@/common/nutrition/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    NutritionGraph: { startDate: string; endDate: string };
  }
}

/**
 * The days whose meals have been looked at, by whose they are and their date, the last one that was loaded at the end. Filled by
 * whoever loads or changes a day: an edit is there before the server knows. An empty day that was loaded is there without an id.
 */
export type DailyNutritionState = {
  days: Record<string, DailyNutrition>;
  /** Whose the days are, by their ids: a day that has lost its meals has lost its id, too. */
  owners: Record<number, number>;
  isLoading: boolean;
  /** Why the last load has failed, if it has. */
  failure: FetchStatus | null;
};

/** The days that the nutrition graph shows. The days and the window that they fill change together. */
export type NutritionGraphState = {
  startDate: string;
  endDate: string;
  nutrition: DailyNutrition[];
  error: unknown;
  inProgress: boolean;
  refreshInProgress: boolean;
  /** What was shown last, by client and first day. */
  recent: Recent<DailyNutrition[]>;
};

export const graphKey = (userID: number, startDate: string) => `${userID}/${startDate}`;

declare module '@/core/store/state' {
  interface RootState {
    dailyNutrition: DailyNutritionState;
    nutritionReducer: NutritionGraphState;
  }
}
