/** The number of the current user's sessions on this device, by the user's id. Contains only one user. */
export type SessionCountState = Record<number, number>;

declare module '@/core/store/state' {
  interface RootState {
    sessionCount: SessionCountState;
  }
}
