/*
 * What is drunk in a day. Amounts are in millilitres everywhere; ounces are only shown and typed. A date is always written
 * as the server does: "2026-12-24".
 */

declare module '@/common/navigation/types' {
  interface ScreenParams {
    WaterIntake: { date: string };
    WaterIntakeHistory: { date: string };
  }
}

declare module '@/core/store/state' {
  interface RootState {
    waterTracker: WaterTrackerState;
  }
}

/** A day on which nobody has drunk anything has no id. */
export type WaterDay = { waterDayId?: number; date: string; total: number };
export type WaterEntry = { waterEntryId: number /** "07:30:00" */; entryTime: string; amount: number };

/** What was drunk on a day, glass by glass. */
export type WaterEntries = Pick<WaterDay, 'waterDayId' | 'date'> & { entries: WaterEntry[] };

/** Several days. `lastLoggedEntryAmount` is what the user has drunk last. */
export type WaterDaysAnswer = { waterDays?: WaterDay[]; lastLoggedEntryAmount?: number };
/** A day with its entries. */
export type WaterDayAnswer = Partial<WaterDay> & { entries?: WaterEntry[]; lastLoggedEntryAmount?: number };

export type WaterDaysRequest = { userId: number; startDate: string; endDate: string };
export type WaterDayRequest = { userId: number; date: string };
export type WaterAddRequest = WaterDayRequest & { amount: number; entryTime: string };
/** The entries of a day as they are to be. Those that aren't named are deleted. */
export type WaterUpdateRequest = WaterDayRequest & { entries: WaterEntry[] };

/**
 * What users have drunk. The home's refresh fills in totals only; a day's entries come when it is opened, or changed.
 * Nothing else changes a day than the server's answers.
 */
export type WaterTrackerState = {
  /** The screens wait for an answer. */
  isLoading: boolean;
  daysByUser: Record<
    number,
    { lastLoggedEntryAmount?: number; waterDays: Record<string, WaterDay | undefined> } | undefined
  >;
  daysDetailsByUser: Record<number, Record<string, WaterEntries | undefined> | undefined>;
};
