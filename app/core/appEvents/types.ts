/**
 * How far this start of the app has come: is the stored state back, and is the navigator ready? Both turn true once and
 * stay so. Filled by the events that tell of it, and never kept.
 */
export type ReadinessState = { restored: boolean; routerReady: boolean };

declare module '@/core/store/state' {
  interface RootState {
    readiness: ReadinessState;
  }
}
