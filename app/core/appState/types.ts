/**
 * When the app was last entered or left, in milliseconds since the epoch. Filled by the session's check-in and check-out;
 * null until the first one. Who comes back long after it begins a new session.
 */
export type AppStateSlice = { sessionTimeStamp: number | null };

declare module '@/core/store/state' {
  interface RootState {
    appState: AppStateSlice;
  }
}
