import type { NavigationState } from '@react-navigation/native';
import type { Store } from 'redux';
import type { RootState } from '@/core/store/state';
import { removeClientContext, setClientContext } from '@/feature/people/clients/actions/session';

let isOthers = (_key: string) => false;
/** Is the screen of that key open for another client than the one whose item leads elsewhere now? */
export const isForAnother = (key: string) => isOthers(key);

/**
 * Items of different clients lie above each other when a notification is followed. Whoever comes back to a screen works on
 * its client again: the one whose item was open when the screen came, or the one that its parameters name by now.
 */
export const keepClients = ({ dispatch, getState }: Store<RootState>) => {
  let clients = new Map<string, number | undefined>();
  const readCurrent = () => getState().clientContext.clientID;
  isOthers = (key) => {
    const [client, current] = [clients.get(key), readCurrent()];
    return client !== undefined && current !== undefined && client !== current;
  };
  let front: string | undefined;

  return (state: NavigationState | undefined) => {
    if (!state) return;
    const { routes, index } = state;
    const { key, params } = routes[index];
    if (key === front) return;
    front = key;
    const isNew = !clients.has(key);
    const current = readCurrent();
    clients = new Map(
      routes.map((route) => [route.key, route.key === key && isNew ? current : clients.get(route.key)]),
    );
    if (isNew) return;
    const client = (params as { clientID?: number } | undefined)?.clientID ?? clients.get(key);
    if (client !== current) dispatch(client ? setClientContext(client) : removeClientContext());
  };
};
