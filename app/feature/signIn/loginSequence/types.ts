/** How far the set-up of a session has come. */
export const SetUp = { Waiting: 'waiting', Running: 'running', Failed: 'failed', Done: 'done' } as const;
export type SetUp = (typeof SetUp)[keyof typeof SetUp];

/** A picture that the user has chosen as the profile picture. */
export type PickedFile = { uri: string; fileName?: string; contentType?: string };

/**
 * The walk through the first steps after each sign-in. `isOpen` is true from the sign-in until the user has come to its
 * end, so that an app which was killed in between takes it up again. `setUp` tells of the session's set-up, which the
 * walk starts with; it begins anew at every start of the app.
 * The other three tell what the steps have found or done: push notifications are allowed on this phone, the business's
 * app icon is in place, and a profile picture was set.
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
