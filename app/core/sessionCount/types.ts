/**
 * How many sessions the signed-in user has had on this device, by the user's id. It holds one user at a time and grows
 * with each new session.
 */
export type SessionCountState = Record<number, number>;

declare module '@/core/store/state' {
  interface RootState {
    sessionCount: SessionCountState;
  }
}
