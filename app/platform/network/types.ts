export type NetworkState = {
  isConnected: boolean;
  /** The system's name for the connection: "wifi", "cellular", "none", "unknown" and others. */
  type: string;
};

export type Network = {
  fetch: () => Promise<NetworkState>;
  /** Calls `callback` with the current state and after every change, until the returned function is called. */
  listen: (callback: (state: NetworkState) => void) => () => void;
};
