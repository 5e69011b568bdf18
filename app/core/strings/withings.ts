/**
 * Holds the texts for connecting a Withings account, syncing it, disconnecting it and showing
 * device offers. `description` is written for the time before the connection and
 * `connectedDescription` for the time after it. `privacyPolicyText` ends in the middle of a
 * sentence with a space, so it needs the name of the policy right after it.
 */
export const withings = {
  name: 'Withings',
  description:
    'Connect your Withings account to automatically import your weight, body fat, blood pressure, steps and sleep for your trainer to view.',
  connectedDescription:
    'You and your trainer can now view your Withings weight, body fat, blood pressure, steps and sleep as you work towards your goals.',
  privacyPolicyText:
    'By connecting your Withings account, you consent to the collection, use and disclosure of your Withings data in accordance with the ',
  syncingTitle: 'Syncing',
  syncingMessage: 'Importing your Withings data. This may take a few minutes. You can continue to use the app.',
  disconnectTitle: 'Disconnect',
  disconnectMessage: 'This will stop this app from syncing with Withings.',
  cancel: 'Cancel',
  disconnect: 'Disconnect',
  offers: 'Offers on devices',
  offerDiscount: '20% OFF',
  // The code is passed in, whereas the discount above is fixed text, so a different discount needs
  // a change here.
  offerCode: (code: string) => `Enter the code ${code} when you buy.`,
  buy: 'Buy',
  footer: 'Offers are provided by Withings and are subject to its terms.',
  banner: {
    withingsScale: {
      title: 'Smart scale',
      description: 'Track your weight and body composition at home.',
    },
    withingsMove: {
      title: 'Activity watch',
      description: 'Track your steps, workouts and sleep day and night.',
    },
    withingsMat: {
      title: 'Sleep mat',
      description: 'Track your sleep and heart rate from under your mattress.',
    },
  },
};
