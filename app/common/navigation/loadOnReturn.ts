import { merge, mergeMap, switchMap } from 'rxjs';
import type { RouteName } from '@/common/navigation/routeNames';
import type { RouteParams } from '@/common/navigation/types';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/**
 * Loads the details of these screens anew at the return to the app: nothing tells a sleeping phone of changes. A form or a
 * running timer that lies over them isn't disturbed; they are loaded as soon as they are in front.
 */
export const loadOnReturn =
  <Name extends RouteName>(
    names: readonly Name[],
    load: (params: RouteParams<Name>, state: RootState) => Action | readonly Action[],
  ): Epic =>
  (actions, { getState }, { NavigationService }) =>
    actions.pipe(
      ofType(resumeApp, fullRefreshApp),
      switchMap(() => {
        const routes = NavigationService.selectors.getSnapshot()?.routes ?? [];
        const open = routes.filter(({ name }) => names.includes(name as Name));
        return merge(...open.map(({ key }) => NavigationService.whenInFront$(key)));
      }),
      mergeMap((params) => [load(params, getState())].flat()),
    );
