import type { NavigationState } from '@react-navigation/native';
import type { Store } from 'redux';
import { isMainTabName } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { removeClientContext, setClientContext } from '@/feature/people/clients/actions/session';

/** By its screen's key: whose item was open when it came. Without one it is about the user in view. */
let clients = new Map<string, number | undefined>();
let readState = (): RootState | undefined => undefined;

/** Is somebody else worked on now than on the screen of that key? What it loads would be asked for in their name. */
export const isOfAnother = (key: string) => {
  const state = readState();
  return (
    state !== undefined && clients.has(key) && (clients.get(key) ?? User.id(state)) !== User.getClientContext(state)
  );
};
/** Is the screen of that key open for another client than the one whose item leads elsewhere now? */
export const isForAnother = (key: string) => {
  const [client, current] = [clients.get(key), readState()?.clientContext.clientID];
  return client !== undefined && current !== undefined && client !== current;
};

let follow = (_state: NavigationState) => {};
/** Tells which screens are open, before any of them hears that it has come to the front: what it loads then is its client's. */
export const followClient = (state: NavigationState) => follow(state);

/**
 * Items of different clients lie above each other when a notification is followed. Whoever comes back to a screen works on
 * its client again: the one whose item was open when the screen came, or the one that its parameters name by now.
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
    // What has come back with interrupted work, below its screen, led to the same client's item.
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
