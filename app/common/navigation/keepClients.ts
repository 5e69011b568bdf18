import type { NavigationState } from '@react-navigation/native';
import type { Store } from 'redux';
import { isMainTabName } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { removeClientContext, setClientContext } from '@/feature/people/clients/actions/session';

/**
 * The client whose item was open when a screen was opened, by the screen's key. `undefined` stands for the selected
 * user.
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
/** True if the screen belongs to another client than the one whose item is open now. */
export const isForAnother = (key: string) => {
  const [client, current] = [clients.get(key), readState()?.clientContext.clientID];
  return client !== undefined && current !== undefined && client !== current;
};

let follow = (_state: NavigationState) => {};
/**
 * Updates the current client from the navigation state. Must run before a screen learns that it is in front, so that the screen
 * loads its own client's data.
 */
export const followClient = (state: NavigationState) => follow(state);

/**
 * Makes the client of the screen in front the current client. Screens of different clients can be open at the same time, for
 * example after a press on a notification. Going back to a screen selects its client again: the `clientID` in its params or,
 * without one, the client who was selected when the screen opened.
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
    // Screens that were restored behind this one belong to the same client, except for the main screen.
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
