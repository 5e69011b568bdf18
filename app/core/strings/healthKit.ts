export const healthKit = {
  description:
    'Connect Apple Health to bring your steps, sleep, heart rate, weight and workouts into this app, for you and your trainer to see.',
  connectedDescription:
    'Your steps, sleep, heart rate, weight and workouts now come from Apple Health. You and your trainer can see them here.',
  syncingTitle: 'Syncing',
  syncingMessage: 'Importing your health data. This may take a few minutes. You can continue to use the app.',
  missingDataInstructions: {
    title: 'Missing some of your data?',
    sharingPermissionsTitle: 'Check the sharing permissions',
    sharingPermissionsSteps:
      '1. Open the Health app\n2. Tap your profile picture\n3. Under Privacy, tap Apps\n4. Select this app',
    enablePermissionsTitle: 'Turn on all categories',
    enablePermissionsDescription: 'Only the categories that you turn on can be synced with this app.',
  },
};
