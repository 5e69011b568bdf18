import type { Middleware } from 'redux';
import { NAVIGATION_PREFIX } from '@/common/navigation/actions';
import { dispatchAction } from '@/common/navigation/navigationService';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';

/** Passes navigation actions to the navigation container only. */
export const navigationMiddleware: Middleware = () => (next) => (action) => {
  const { type, payload } = action as Action;
  if (!type.startsWith(NAVIGATION_PREFIX)) return next(action);
  dispatchAction(action as Action);
  // Don't log the params: they can contain personal data.
  crashLogger.log(JSON.stringify({ type, payload: { name: payload?.name, key: payload?.key } }));
};
