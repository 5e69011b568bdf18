/**
 * How far this start of the app has come: is the stored state back, is the navigator ready, and is the first screen there, so
 * that there is time for the rest? Filled by the events that tell of it, and never kept.
 */
export type ReadinessState = { restored: boolean; routerReady: boolean; started: boolean };

declare module '@/core/store/state' {
  interface RootState {
    readiness: ReadinessState;
  }
}
