/** The state of the session's setup. */
export const SetUp = { Waiting: 'waiting', Running: 'running', Failed: 'failed', Done: 'done' } as const;
export type SetUp = (typeof SetUp)[keyof typeof SetUp];

/** The file that the user has chosen as profile picture. */
export type PickedFile = { uri: string; fileName?: string; contentType?: string };

/**
 * The state of the login sequence, which follows each sign-in. `isOpen` stays true until its end, so that it continues after a
 * kill of the app. `setUp` is the state of the session's setup, which restarts with the app. The other fields are results of
 * the steps: pushes are allowed, the business's app icon is set, and a profile picture is set.
 */
export type LoginSequenceState = {
  isOpen: boolean;
  setUp: SetUp;
  permissions: boolean;
  iconSet: boolean;
  profileImageSet: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    loginSequence: LoginSequenceState;
  }
}
