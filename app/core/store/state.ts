/**
 * The whole state tree, one field a slice. Each slice's owner adds its own line where the slice's type stands:
 *
 *     declare module '@/core/store/state' { interface RootState { calendar: CalendarState } }
 *
 * The assembly's list of slices is checked against it, so a slice that is declared and not registered fails the type check.
 */
// biome-ignore lint/suspicious/noEmptyInterface: every owner of a slice adds its field
export interface RootState {}

/**
 * What every epic gets as its third argument: the feature services and the shared sets of functions.
 * Each owner adds its own line, in the same way.
 */
// biome-ignore lint/suspicious/noEmptyInterface: every owner of a service adds its field
export interface Services {}
