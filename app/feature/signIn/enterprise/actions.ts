import { createAction } from '@/core/store/action';
import type { HarbrookLogin } from '@/feature/signIn/enterprise/types';

export const harbrookLogin = createAction<HarbrookLogin>('ENTERPRISE_HARBROOK_LOGIN');
/** Opens the club company's own app for members, which then signs the member in to this app. */
export const harbrookReDirectLogin = createAction('ENTERPRISE_HARBROOK_REDIRECT_LOGIN');
export const harbrookForgotPassword = createAction('ENTERPRISE_HARBROOK_FORGOT_PASSWORD');
