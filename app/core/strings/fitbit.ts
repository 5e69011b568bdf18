export const fitbit = {
  name: 'Fitbit',
  description:
    'Connect your Fitbit account to automatically import your steps, sleep, heart rate, weight and meals for your trainer to view.',
  connectedDescription:
    'You and your trainer can now view your Fitbit steps, sleep, heart rate, weight and meals as you work towards your goals.',
  privacyPolicyText:
    'By connecting your Fitbit account, you consent to the collection, use and disclosure of your Fitbit data in accordance with the ',
  reconnectBanner: {
    title: 'Your Fitbit connection has expired. Reconnect to keep your data in sync.',
    button: 'Reconnect',
  },
  syncingTitle: 'Syncing',
  syncingMessage: 'Importing your Fitbit data. This may take a few minutes. You can continue to use the app.',
};
