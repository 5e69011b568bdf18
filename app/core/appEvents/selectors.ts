import type { RootState } from '@/core/store/state';

export const isRestored = ({ readiness }: RootState) => readiness.restored;
/** Can the app show what it is asked for? */
export const isReady = ({ readiness }: RootState) => readiness.restored && readiness.routerReady;
