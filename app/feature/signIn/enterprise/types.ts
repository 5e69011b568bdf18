import type { LoginForm } from '@/feature/signIn/login/types';

/** A sign-in with an account of the club firm. `mode` is the kind of the account. */
export type HarbrookLogin = LoginForm & { mode: string };
