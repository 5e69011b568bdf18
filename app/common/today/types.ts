/**
 * The local day, "YYYY-MM-DD". It changes at midnight and when the user comes back to the app, which may have been open for
 * weeks. Whatever is drawn for today reads it from here, through `getToday`, and so moves on with the day; a date that is
 * worked out while drawing stays yesterday's until something else draws the screen again. An epic that does something
 * right now may ask the clock (`getCurrentDate`) as well.
 *
 * What the user has opened for today follows with `useOpenedDay`, and a slice that keeps such a day answers to
 * `dayChanged`.
 */
export type TodayState = string;

declare module '@/core/store/state' {
  interface RootState {
    today: TodayState;
  }
}
