/** The state of the setup, which loads the user's data after a sign-in. */
export const SetUp = { Waiting: 'waiting', Running: 'running', Failed: 'failed', Done: 'done' } as const;
export type SetUp = (typeof SetUp)[keyof typeof SetUp];

/** The file that the user has chosen as profile picture. */
export type PickedFile = { uri: string; fileName?: string; contentType?: string };

/** The state of the login sequence, which follows each sign-in. */
export type LoginSequenceState = {
  /** True until the sequence has ended, so that it continues after a kill of the app. */
  isOpen: boolean;
  /** The state of the setup, which begins again after a restart of the app. */
  setUp: SetUp;
  /** True if the app may show notifications. */
  permissions: boolean;
  /** True if the phone shows the business's app icon. */
  iconSet: boolean;
  /** True after the user has set a profile picture. */
  profileImageSet: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    loginSequence: LoginSequenceState;
  }
}
