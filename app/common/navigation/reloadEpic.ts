import isEqual from 'fast-deep-equal';
import { EMPTY, filter, merge, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { isOfAnother } from '@/common/navigation/keepClients';
import { isMainTabName } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import type { MainTab, Opening } from '@/common/navigation/types';
import { reloadOpenScreens } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { reception } from '@/core/server/reception';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/** The params of a screen. Main tabs have none. */
type Params<Name extends RouteName | MainTab> = Name extends RouteName ? Opening<Name>[0] : undefined;

/**
 * In milliseconds. Data that was requested less than this time ago isn't requested again: after a return to the app,
 * the screen in front requests its data slightly before `reloadOpenScreens` is dispatched.
 */
const JUST_NOW = 1000;
const lastAsked = new Map<string, { payload: unknown; time: number }>();
export const noteAsked = ({ type, payload }: Action) => void lastAsked.set(type, { payload, time: Date.now() });
/**
 * True if the same data was requested a moment ago. False if that request failed because the phone had no connection yet: then
 * the data must be requested again.
 */
const isJustAsked = ({ type, payload }: Action) => {
  const last = lastAsked.get(type);
  return Boolean(
    last && Date.now() - last.time < JUST_NOW && reception.missedAt < last.time && isEqual(last.payload, payload),
  );
};

/**
 * Creates an epic that reloads the data of an open screen or tab after `reloadOpenScreens` and after each of the
 * `changes`. If several of the named screens are open, reloads only the one whose name comes first in `names`. After a
 * return to the app, reloads each of them when it is in front.
 */
export const reloadEpic =
  <Name extends RouteName | MainTab>(
    names: readonly Name[],
    load: (params: Params<Name>, state: RootState) => Action | readonly Action[],
    ...changes: { type: string }[]
  ): Epic =>
  (actions, { getState }, services) => {
    const ask = (params: Params<Name>) => [load(params, getState())].flat().map(inPlace);
    const isNamed = (name?: string) => names.some((one) => one === name);
    const isReturn = (action: Action) => reloadOpenScreens.match(action) && action.payload.isReturn;
    const asked$ = actions.pipe(ofType(reloadOpenScreens.type, ...changes.map(({ type }) => type)));
    const atOnce$ = asked$.pipe(
      filter((action) => !isReturn(action)),
      switchMap((): Observable<any> => {
        const { selectors, whenInFront$ } = services.NavigationService;
        const tab = selectors.mainTabsFocusedName();
        const open = names.find((name) => name === tab || selectors.isScreenInRoutes(name)());
        if (!open) return EMPTY;
        const key = selectors.getSnapshot()?.routes.findLast(({ name }) => name === open)?.key;
        // If the screen belongs to another client, wait until it is in front. A request now would use the current client's id
        // and find nothing.
        return key && isOfAnother(key) ? whenInFront$(key) : of(selectors.screenParams(open)());
      }),
      mergeMap(ask),
    );
    const inFront$ = asked$.pipe(
      filter(isReturn),
      switchMap((): Observable<any> => {
        const { selectors, whenInFront$, whenOpen$ } = services.NavigationService;
        const open = selectors.getSnapshot()?.routes.filter(({ name }) => isNamed(name)) ?? [];
        // A tab that isn't selected stays mounted with its old data. So reload it as soon as the user selects it.
        const tab$ = whenOpen$(() => {
          const [screen, tab] = selectors.placeInFront().split('/');
          return isMainTabName(screen) && isNamed(tab);
        });
        return merge(...open.map(({ key }) => whenInFront$(key)), tab$);
      }),
      mergeMap((params) => ask(params).filter((one) => !isJustAsked(one))),
    );
    return merge(atOnce$, inFront$);
  };
