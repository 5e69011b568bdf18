import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import { whenClosed } from '@/common/workflow/whenClosed';
import type { Action } from '@/core/store/action';

/**
 * Dispatches these actions after an editor's screen has closed, to remove its data from the store. Does nothing if the
 * same editor has been opened again by then, because its new data must stay.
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
