export const garmin = {
  name: 'Garmin',
  description:
    'Connect your Garmin account to automatically import your steps, sleep, heart rate and weight for your trainer to view.',
  connectedDescription:
    'You and your trainer can now view your Garmin steps, sleep, heart rate and weight as you work towards your goals.',
  privacyPolicyText:
    'By connecting your Garmin account, you consent to the collection, use and disclosure of your Garmin data in accordance with the ',
  syncingTitle: 'Syncing',
  syncingMessage: 'Importing your Garmin data. This may take a few minutes. You can continue to use the app.',
};
