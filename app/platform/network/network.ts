import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Network, NetworkState } from './types';

// Turn off the library's own check of the connection, which the app doesn't need. On iPhones, it would ask a server of the
// library's choice every minute whether it responds.
NetInfo.configure({ reachabilityShouldRun: () => false });

const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

/**
 * Android reports the type "unknown" in two cases: until it has looked for a connection, and if it doesn't know the type of the
 * connection.
 */
const isUnknown = ({ type }: NetInfoState) => type === 'unknown';

/**
 * True unless the phone last reported that there is no connection. An unknown connection counts as connected, because a
 * request finds out whether it works.
 */
let isConnected = true;
NetInfo.addEventListener((state) => {
  isConnected = isUnknown(state) || read(state).isConnected;
});

export const network: Network = {
  isConnected: () => isConnected,
  listen: (callback) =>
    NetInfo.addEventListener((state) => {
      if (!isUnknown(state)) callback(read(state));
    }),
};
