import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Network, NetworkState } from './types';

// For an iPhone the library would ask a server of its own choice each minute whether it answers. Nobody here wants to know.
NetInfo.configure({ reachabilityShouldRun: () => false });

/** As long as the system doesn't know, there is no connection. */
const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

export const network: Network = {
  fetch: async () => read(await NetInfo.fetch()),
  listen: (callback) => NetInfo.addEventListener((state) => callback(read(state))),
};
