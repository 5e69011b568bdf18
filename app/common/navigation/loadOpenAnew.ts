import { mergeMap } from 'rxjs';
import { loadAnew } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/**
 * Has `loadAnew` load what one of these screens or tabs shows, as long as it is open. Of several the first one that is named
 * counts.
 */
export const loadOpenAnew =
  (names: string[], load: (params: any, state: RootState) => Action | readonly Action[]): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(loadAnew),
      mergeMap(() => {
        const { selectors } = services.NavigationService;
        const tab = selectors.mainTabsFocusedName();
        const open = names.find((name) => name === tab || selectors.isScreenInRoutes(name)());
        return open ? [load(selectors.screenParams(open)(), getState())].flat() : [];
      }),
    );
