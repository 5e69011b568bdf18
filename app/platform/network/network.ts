import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

export type NetworkState = {
  isConnected: boolean;
  /** As the system names it: "wifi", "cellular", "none", "unknown" and others. */
  type: string;
};

/** As long as the system doesn't know, there is no connection. */
const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

export const network = {
  fetch: async (): Promise<NetworkState> => read(await NetInfo.fetch()),
  /** Reports the state at once and after every change, until the returned function is called. */
  listen: (callback: (state: NetworkState) => void): (() => void) =>
    NetInfo.addEventListener((state) => callback(read(state))),
};
