import type { GroupListItem } from '@/common/group/types';

/** What the login form holds. Without a chosen business the server takes the only one of the e-mail. */
export type LoginForm = { email: string; password: string; groupId: number | null };

/** The kinds of account that people have at the club firm. */
export const EXTERNAL_ACCOUNT = { MEMBER: 'externalMember', TRAINER: 'externalEmployee' } as const;

/** A sign-in with an account of the club firm: its kind, and the app that asks. */
export type DirectLogin = LoginForm & { mode: string; appCode: string };

/** The token of a notification stands for e-mail and password. The server says whom it belongs to. */
type LoginToken = { loginToken: string; userID?: number };

/** All that the server signs somebody in by. */
export type Credentials = LoginForm | DirectLogin | LoginToken;

/** The terms are asked for at sign-in, or of somebody who has been signed in for long. */
export type TosRequest = { fromResume: boolean };

/**
 * What the login screens show beside their own fields. `groups` are the businesses that `email` belongs to, as the server
 * sent them: filled by the business lookup, emptied after a password reset, and missing when the server named none. A form
 * with another e-mail has nothing to do with them. `inProgress` is true exactly while a request of the sign-in is out.
 */
export type LoginState = {
  inProgress: boolean;
  groups?: GroupListItem[];
  email?: string;
};

declare module '@/core/store/state' {
  interface RootState {
    login: LoginState;
  }
}
