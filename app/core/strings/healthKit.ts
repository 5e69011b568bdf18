export const healthKit = {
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
