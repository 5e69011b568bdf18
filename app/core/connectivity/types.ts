/**
 * Is the device connected? Filled from the system's reports. Until the first one it counts as connected, so that nothing
 * shows the offline state too early.
 */
export type ConnectivityState = { connectivityInfo?: boolean };

/** Over what the device is connected, as the system names it: "wifi", "cellular", "none". Empty until the first report. */
export type ConnectionType = { type?: string };

declare module '@/core/store/state' {
  interface RootState {
    connectivityState: ConnectivityState;
    connectionType: ConnectionType;
  }
}
