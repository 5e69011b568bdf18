export const garmin = {
  syncingTitle: 'Syncing',
  syncingMessage: 'Importing your Garmin data. This may take a few minutes. You can continue to use the app.',
};
