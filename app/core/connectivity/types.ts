/**
 * `connectivityInfo` is true if the system reports a connection. Until the first report the device counts as connected, so that
 * the app doesn't look offline at the start.
 */
export type ConnectivityState = { connectivityInfo?: boolean };

/** The type of connection as the system names it: "wifi", "cellular" or "none". Empty until the first report. */
export type ConnectionType = { type?: string };

declare module '@/core/store/state' {
  interface RootState {
    connectivityState: ConnectivityState;
    connectionType: ConnectionType;
  }
}
