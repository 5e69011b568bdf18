/** How a client opens: over the current screen, or by switching the whole app into their session. */
export const OPEN_MODE = { POP_UP: 'popUp', SWITCH_INTO: 'switchInto' } as const;
export type OpenMode = (typeof OPEN_MODE)[keyof typeof OPEN_MODE];

/**
 * A trainer's session inside one client's account. While `userid` is set, screens and requests work on that client;
 * the signed-in user stays the trainer. Filled by the session epics, empty outside a session.
 */
export type SessionState = {
  inProgress: boolean;
  userid?: number;
  type?: OpenMode;
  /** The client whom the drawer offers: stays while the trainer looks at their own screens in between. */
  cachedUserId?: number;
};

/**
 * The client whose item (a workout, a photo, a goal) is open, also outside a session. Set by the screens that open one,
 * taken away when they close.
 */
export type ClientContextState = { clientID?: number };

declare module '@/core/store/state' {
  interface RootState {
    session: SessionState;
    clientContext: ClientContextState;
  }
}
