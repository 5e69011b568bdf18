import { mergeMap } from 'rxjs';
import type { RouteName } from '@/common/navigation/routeNames';
import type { MainTab, Opening } from '@/common/navigation/types';
import { loadAnew } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/** What a screen was opened with. The main tabs are opened with nothing. */
type Params<Name extends RouteName | MainTab> = Name extends RouteName ? Opening<Name>[0] : undefined;

/**
 * Has `loadAnew` load what one of these screens or tabs shows, as long as it is open. Of several the first one that is named
 * counts. Each of the `changes` has it loaded, too.
 */
export const loadOpenAnew =
  <Name extends RouteName | MainTab>(
    names: readonly Name[],
    load: (params: Params<Name>, state: RootState) => Action | readonly Action[],
    ...changes: { type: string }[]
  ): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(loadAnew.type, ...changes.map(({ type }) => type)),
      mergeMap(() => {
        const { selectors } = services.NavigationService;
        const tab = selectors.mainTabsFocusedName();
        const open = names.find((name) => name === tab || selectors.isScreenInRoutes(name)());
        return open ? [load(selectors.screenParams(open)(), getState())].flat().map(inPlace) : [];
      }),
    );
