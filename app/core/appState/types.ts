/**
 * When the user last opened or left the app, in milliseconds since 1970. `null` before the first time. A return long after this
 * time starts a new session.
 */
export type AppStateSlice = { sessionTimeStamp: number | null };

declare module '@/core/store/state' {
  interface RootState {
    appState: AppStateSlice;
  }
}
