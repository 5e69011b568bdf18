import type { RootState } from '@/core/store/state';

export const isRestored = ({ readiness }: RootState) => readiness.restored;
/** True if the app can open screens. */
export const isReady = ({ readiness }: RootState) => readiness.restored && readiness.routerReady;
