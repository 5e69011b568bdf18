/**
 * The whole state, with one field for each slice. The feature that owns a slice adds its field next to the slice's type:
 *
 *     declare module '@/core/store/state' { interface RootState { calendar: CalendarState } }
 *
 * The compiler reports a slice that is declared here but missing in `app/root/slices.ts`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: features add their slices
export interface RootState {}

/**
 * The third argument of every epic: the features' services and shared functions. Each feature adds its field here in the same way
 * as it adds its slice to `RootState`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: features add their services
export interface Services {}
