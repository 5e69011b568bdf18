/* The water tracker. All amounts are in millilitres. Ounces are used only for display and input. Dates are "2026-12-24", as
   on the server. */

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

/** A day without entries has no id. */
export type WaterDay = { waterDayId?: number; date: string; total: number };
export type WaterEntry = { waterEntryId: number /** `entryTime`: "07:30:00" */; entryTime: string; amount: number };

/** The single entries of a day. */
export type WaterEntries = Pick<WaterDay, 'waterDayId' | 'date'> & { entries: WaterEntry[] };

/** Several days. `lastLoggedEntryAmount` is the amount of the user's last entry. */
export type WaterDaysAnswer = { waterDays?: WaterDay[]; lastLoggedEntryAmount?: number };
/** A day with its entries. */
export type WaterDayAnswer = Partial<WaterDay> & { entries?: WaterEntry[]; lastLoggedEntryAmount?: number };

export type WaterDaysRequest = { userId: number; startDate: string; endDate: string };
export type WaterDayRequest = { userId: number; date: string };
export type WaterAddRequest = WaterDayRequest & { amount: number; entryTime: string };
/** The complete entries of a day. The server deletes all others. */
export type WaterUpdateRequest = WaterDayRequest & { entries: WaterEntry[] };

/**
 * The water of each user. A refresh of the home screen loads only the totals. The entries of a day are loaded when it is opened
 * or changed. Only responses from the server change this state.
 */
export type WaterTrackerState = {
  /** Whether a request is pending. */
  isLoading: boolean;
  daysByUser: Record<
    number,
    { lastLoggedEntryAmount?: number; waterDays: Record<string, WaterDay | undefined> } | undefined
  >;
  daysDetailsByUser: Record<number, Record<string, WaterEntries | undefined> | undefined>;
};
