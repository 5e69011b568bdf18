export type NetworkState = {
  isConnected: boolean;
  /** As the system names it: "wifi", "cellular", "none", "unknown" and others. */
  type: string;
};

export type Network = {
  fetch: () => Promise<NetworkState>;
  /** Reports the state at once and after every change, until the returned function is called. */
  listen: (callback: (state: NetworkState) => void) => () => void;
};
