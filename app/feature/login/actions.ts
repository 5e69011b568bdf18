import type { SignIn } from '@/common/user/types';
import { createAction } from '@/core/store/action';

/** Somebody has signed in; the token is in the store by then. */
export const loginSuccess = createAction<SignIn>('LOGIN_SUCCESS');
/** Signs the user out, on the server and on the phone. */
export const logoutUser = createAction('LOGOUT_USER');
/** Signs the user out on the phone only. */
export const logoutClearUserData = createAction('LOGOUT_CLEAR_USER_DATA');
