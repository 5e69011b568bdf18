import type { GroupListItem } from '@/common/group/types';
import type { SignIn } from '@/common/user/types';
import { createAction } from '@/core/store/action';
import type { Credentials, DirectLogin, LoginForm, TosRequest } from '@/feature/signIn/login/types';

/* Actions for signing in and out. Some contain passwords. So never log more of them than their type. */

export const loginUser = createAction<LoginForm>('LOGIN_USER');
/** Signs in with an account of the club company. */
export const authorizeDirectLogin = createAction<DirectLogin>('AUTHORIZE_DIRECT_LOGIN');
/** Signs in with the token from a push notification or a link. Ignored if a user is already signed in. */
export const authorizeSSOLogin = createAction('AUTHORIZE_SSO_LOGIN', (loginToken: string, userID?: number) => ({
  payload: { loginToken, userID },
}));
/** Signs in with any credentials that the server accepts. */
export const authorize = createAction<Credentials>('AUTHORIZE_USER');

export const showProgress = createAction('LOGIN_PROGRESS', (inProgress: boolean) => ({ payload: { inProgress } }));
export const loginFailed = createAction('LOGIN_FAILED', (payload: { code?: number; message?: string } = {}) => ({
  payload,
}));
/** Dispatched after a sign-in. The token is already in the store. */
export const loginSuccess = createAction<SignIn>('LOGIN_SUCCESS');

/** Asks the user to accept the terms of service. */
export const showTos = createAction<TosRequest>('SHOW_TOS');
/** Dispatched when the user has accepted the terms of service. */
export const confirmTos = createAction('CONFIRM_TOS', (fromResume: boolean) => ({ payload: { fromResume } }));

/** Looks up the businesses of an email address. Can be dispatched on each keystroke. */
export const checkMultipleGroups = createAction('CHECK_MULTIPLE_GROUPS', (email: string) => ({ payload: { email } }));
export const updateGroups = createAction('LOGIN_GROUPS', (groups?: GroupListItem[], email?: string) => ({
  payload: { groups, email },
}));

export const resetPassword = createAction('RESET_PASSWORD', (email: string, groupID: number | null) => ({
  payload: { email, groupID },
}));
export const resetSuccess = createAction('RESET_SUCCESS');
/** Dispatched when the user closes the message that the email for a new password has been sent. */
export const resetGroupData = createAction('RESET_GROUP_DATA');

/** Signs the user out on the server and on this device. */
export const logoutUser = createAction('LOGOUT_USER');
/** Signs the user out on this device only. */
export const logoutClearUserData = createAction('LOGOUT_CLEAR_USER_DATA');
