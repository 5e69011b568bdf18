import isEqual from 'fast-deep-equal';
import { EMPTY, filter, merge, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { isOfAnother } from '@/common/navigation/keepClients';
import { isMainTabName } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import type { MainTab, Opening } from '@/common/navigation/types';
import { loadAnew } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { reception } from '@/core/server/reception';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/** What a screen was opened with. The main tabs are opened with nothing. */
type Params<Name extends RouteName | MainTab> = Name extends RouteName ? Opening<Name>[0] : undefined;

/** Milliseconds. A screen in front hears of a return a moment before `loadAnew` comes. */
const JUST_NOW = 1000;
const lastAsked = new Map<string, { payload: unknown; time: number }>();
export const noteAsked = ({ type, payload }: Action) => void lastAsked.set(type, { payload, time: Date.now() });
/** What is asked for as the phone still looks for reception gets no answer, and is asked for again. */
const isJustAsked = ({ type, payload }: Action) => {
  const last = lastAsked.get(type);
  return Boolean(
    last && Date.now() - last.time < JUST_NOW && reception.missedAt < last.time && isEqual(last.payload, payload),
  );
};

/**
 * Has `loadAnew` load what one of these screens or tabs shows, as long as it is open. Of several the first one that is named
 * counts. Each of the `changes` has it loaded, too. At a return to the app each waits until it is in front, so that no form over
 * it is disturbed. What that has just asked for with `useLoadInFront` isn't asked for again.
 */
export const loadOpenAnew =
  <Name extends RouteName | MainTab>(
    names: readonly Name[],
    load: (params: Params<Name>, state: RootState) => Action | readonly Action[],
    ...changes: { type: string }[]
  ): Epic =>
  (actions, { getState }, services) => {
    const ask = (params: Params<Name>) => [load(params, getState())].flat().map(inPlace);
    const isNamed = (name?: string) => names.some((one) => one === name);
    const isReturn = (action: Action) => loadAnew.match(action) && action.payload.isReturn;
    const asked$ = actions.pipe(ofType(loadAnew.type, ...changes.map(({ type }) => type)));
    const atOnce$ = asked$.pipe(
      filter((action) => !isReturn(action)),
      switchMap((): Observable<any> => {
        const { selectors, whenInFront$ } = services.NavigationService;
        const tab = selectors.mainTabsFocusedName();
        const open = names.find((name) => name === tab || selectors.isScreenInRoutes(name)());
        if (!open) return EMPTY;
        const key = selectors.getSnapshot()?.routes.findLast(({ name }) => name === open)?.key;
        // In the name of the client who is worked on above it, the server would find nothing.
        return key && isOfAnother(key) ? whenInFront$(key) : of(selectors.screenParams(open)());
      }),
      mergeMap(ask),
    );
    const inFront$ = asked$.pipe(
      filter(isReturn),
      switchMap((): Observable<any> => {
        const { selectors, whenInFront$, whenOpen$ } = services.NavigationService;
        const open = selectors.getSnapshot()?.routes.filter(({ name }) => isNamed(name)) ?? [];
        // A tab stays as it was left, also behind the one to which somebody returns.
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
