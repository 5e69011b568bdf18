import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import { whenClosed } from '@/common/workflow/whenClosed';
import type { Action } from '@/core/store/action';

/**
 * Dispatches these actions when an editor's screen closes, to remove its data from the store. The screen unmounts only after
 * its transition. If the same editor has been opened again by then, its new data stays.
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
