import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Network, NetworkState } from './types';

// Otherwise, on iPhones, the library would ask a server of its own choice every minute whether it responds. The app doesn't
// need that.
NetInfo.configure({ reachabilityShouldRun: () => false });

const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

/** Android reports "unknown" until it has looked for a connection, and for a connection that it has no name for. */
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
