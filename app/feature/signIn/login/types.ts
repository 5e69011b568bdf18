import type { GroupListItem } from '@/common/group/types';

/**
 * The values of the login form. If no business is selected, the server uses the only one to which the email address belongs.
 */
export type LoginForm = { email: string; password: string; groupId: number | null };

/** The types of accounts at the club company. */
export const EXTERNAL_ACCOUNT = { MEMBER: 'externalMember', TRAINER: 'externalEmployee' } as const;

/** A sign-in with an account of the club company: the type of the account, and the edition of the app. */
export type DirectLogin = LoginForm & { mode: string; appCode: string };

/** The token from a notification or link. It replaces the email address and the password. */
type LoginToken = { loginToken: string; userID?: number };

/** All credentials that the server accepts. */
export type Credentials = LoginForm | DirectLogin | LoginToken;

/** `fromResume` is true if the user is already signed in and must accept new terms. */
export type TosRequest = { fromResume: boolean };

/** The state of the login screens. */
export type LoginState = {
  /** True while a sign-in request is pending. */
  inProgress: boolean;
  /** The businesses of `email`, as the server returned them. Cleared after a password reset. */
  groups?: GroupListItem[];
  /** The email address for which `groups` were loaded. */
  email?: string;
};

declare module '@/core/store/state' {
  interface RootState {
    login: LoginState;
  }
}
