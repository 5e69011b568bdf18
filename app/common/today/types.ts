/**
 * The current local day, "YYYY-MM-DD". Components must read it with `getToday`, so that they render again on the next
 * day: the app may stay open for weeks. A screen that was opened for today moves on to the next day with
 * `useOpenedDay`. A reducer that stores the current day handles `dayChanged`.
 */
export type TodayState = string;

declare module '@/core/store/state' {
  interface RootState {
    today: TodayState;
  }
}
