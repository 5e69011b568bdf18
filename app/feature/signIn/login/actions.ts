import type { GroupListItem } from '@/common/group/types';
import type { SignIn } from '@/common/user/types';
import { createAction } from '@/core/store/action';
import type { Credentials, DirectLogin, LoginForm, TosRequest } from '@/feature/signIn/login/types';

/*
 * Signing in and out. Some of these carry passwords: whoever logs actions logs nothing but their types.
 */

export const loginUser = createAction<LoginForm>('LOGIN_USER');
/** Signs in with an account of the club firm. */
export const authorizeDirectLogin = createAction<DirectLogin>('AUTHORIZE_DIRECT_LOGIN');
/** Signs in with the token of a push notification or a link. Ignored while somebody is signed in. */
export const authorizeSSOLogin = createAction('AUTHORIZE_SSO_LOGIN', (loginToken: string, userID?: number) => ({
  payload: { loginToken, userID },
}));
/** Signs in with whatever the server's login takes. */
export const authorize = createAction<Credentials>('AUTHORIZE_USER');

export const showProgress = createAction('LOGIN_PROGRESS', (inProgress: boolean) => ({ payload: { inProgress } }));
export const loginFailed = createAction('LOGIN_FAILED', (payload: { code?: number; message?: string } = {}) => ({
  payload,
}));
/** Somebody has signed in; the token is in the store by then. */
export const loginSuccess = createAction<SignIn>('LOGIN_SUCCESS');

/** Asks the user to accept the terms of service. */
export const showTos = createAction<TosRequest>('SHOW_TOS');
/** The user has accepted them. */
export const confirmTos = createAction('CONFIRM_TOS', (fromResume: boolean) => ({ payload: { fromResume } }));

/** Looks up the businesses of an e-mail address. It may be sent at every keystroke. */
export const checkMultipleGroups = createAction('CHECK_MULTIPLE_GROUPS', (email: string) => ({ payload: { email } }));
export const updateGroups = createAction('LOGIN_GROUPS', (groups?: GroupListItem[], email?: string) => ({
  payload: { groups, email },
}));

export const resetPassword = createAction('RESET_PASSWORD', (email: string, groupID: number | null) => ({
  payload: { email, groupID },
}));
export const resetSuccess = createAction('RESET_SUCCESS');
/** The user has read that the mail is on its way. */
export const resetGroupData = createAction('RESET_GROUP_DATA');

/** Signs the user out, on the server and on the phone. */
export const logoutUser = createAction('LOGOUT_USER');
/** Signs the user out on the phone only. */
export const logoutClearUserData = createAction('LOGOUT_CLEAR_USER_DATA');
