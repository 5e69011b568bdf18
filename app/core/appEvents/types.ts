/**
 * The progress of the app's start: whether the persisted state has been restored, the navigator is ready, and the first screen
 * has appeared. Never persisted.
 */
export type ReadinessState = { restored: boolean; routerReady: boolean; started: boolean };

declare module '@/core/store/state' {
  interface RootState {
    readiness: ReadinessState;
  }
}
