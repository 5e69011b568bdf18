export type NetworkState = {
  isConnected: boolean;
  /** The system's name for the connection: "wifi", "cellular", "none", "unknown" and others. */
  type: string;
};

export type Network = {
  /** What the system reported last. Until its first report, and for a connection of an unknown kind, it is true. */
  isConnected: () => boolean;
  /** Reports the state at once and after every change, until the returned function is called. */
  listen: (callback: (state: NetworkState) => void) => () => void;
};
