import type { NavigationState } from '@react-navigation/native';
import type { Store } from 'redux';
import { isMainTabName } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { removeClientContext, setClientContext } from '@/feature/people/clients/actions/session';

/**
 * Each open screen belongs to a client. This stores the client's id by the screen's key, and `undefined` for the
 * selected user.
 */
let clients = new Map<string, number | undefined>();
let readState = (): RootState | undefined => undefined;

/**
 * True if the current client isn't the one that this screen belongs to. A request from the screen would then load the wrong
 * client's data.
 */
export const isOfAnother = (key: string) => {
  const state = readState();
  return (
    state !== undefined && clients.has(key) && (clients.get(key) ?? User.id(state)) !== User.getClientContext(state)
  );
};
/**
 * True if the screen was opened for one client's item, and another client's item is open now. Unlike `isOfAnother`, it
 * ignores screens that belong to the selected user.
 */
export const isForAnother = (key: string) => {
  const [client, current] = [clients.get(key), readState()?.clientContext.clientID];
  return client !== undefined && current !== undefined && client !== current;
};

let follow = (_state: NavigationState) => {};
/**
 * Makes the client that the screen in front belongs to the current client. Must run first after a navigation, because a
 * screen that comes to the front loads the current client's data at once.
 */
export const followClient = (state: NavigationState) => follow(state);

/**
 * Makes the client of the screen in front the current client, now and after each navigation. Screens of different
 * clients can be open at the same time, for example after a press on a notification. When the user goes back to a
 * screen, the current client is the `clientID` in the screen's params or, without one, the client who was current when
 * the screen opened.
 */
export const keepClients = ({ dispatch, getState }: Store<RootState>) => {
  clients = new Map();
  readState = getState;
  let front: string | undefined;

  follow = ({ routes, index }) => {
    const { key, params } = routes[index];
    if (key === front) return;
    front = key;
    const isNew = !clients.has(key);
    const current = getState().clientContext.clientID;
    // Returns the client of a newly opened or restored screen. This is the current client, except for a main screen
    // behind other screens, which belongs to the selected user.
    const begin = (route: (typeof routes)[number]) =>
      route.key !== key && isMainTabName(route.name) ? undefined : current;
    clients = new Map(
      routes.map((route) => [route.key, clients.has(route.key) ? clients.get(route.key) : begin(route)]),
    );
    if (isNew) return;
    const client = (params as { clientID?: number } | undefined)?.clientID ?? clients.get(key);
    if (client !== current) dispatch(client ? setClientContext(client) : removeClientContext());
  };
};
