import type { LoginForm } from '@/feature/signIn/login/types';

/** A sign-in with an account of the club company. `mode` is the type of the account. */
export type HarbrookLogin = LoginForm & { mode: string };
