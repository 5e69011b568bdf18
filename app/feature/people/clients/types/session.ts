/** The two ways to open a client: over the current screen, or by switching the whole app to the client's account. */
export const OPEN_MODE = { POP_UP: 'popUp', SWITCH_INTO: 'switchInto' } as const;
export type OpenMode = (typeof OPEN_MODE)[keyof typeof OPEN_MODE];

/**
 * Describes a session, in which a trainer works in a client's account. While `userid` is set, screens and requests use this
 * client's data, but the trainer stays signed in. Empty outside a session.
 */
export type SessionState = {
  inProgress: boolean;
  userid?: number;
  type?: OpenMode;
  /** The client that the drawer offers. It stays while the trainer looks at their own screens. */
  cachedUserId?: number;
};

/**
 * The client whose item (a workout, a photo, a goal) is open, also outside a session. The item's screen sets it and clears it
 * when it closes.
 */
export type ClientContextState = { clientID?: number };

declare module '@/core/store/state' {
  interface RootState {
    session: SessionState;
    clientContext: ClientContextState;
  }
}
