/**
 * Holds the labels for a connected device's sync state and for disconnecting it.
 */
export const connectedDeviceSync = {
  syncEnabledTxt: 'Sync now',
  syncDisabledTxt: 'Synced',
  lastSyncedTxt: 'Last synced',
  disconnect: 'Disconnect',
};
