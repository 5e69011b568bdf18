import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import { whenClosed } from '@/common/workflow/whenClosed';
import type { Action } from '@/core/store/action';

/**
 * Empties what an editor has worked on once it is gone, whatever has closed it. It is gone only when its way out has ended,
 * and by then the next one can be open: that has begun anew by itself, and keeps what it has.
 */
export const useForgetOnLeave = (route: RouteName, actions: readonly Action[]) => {
  const dispatch = useDispatch();
  useEffect(
    () =>
      whenClosed(() => {
        if (!selectors.isScreenInRoutes(route)()) for (const action of actions) dispatch(action);
      }),
    [dispatch, route, actions],
  );
};
