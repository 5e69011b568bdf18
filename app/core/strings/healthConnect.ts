export const healthConnect = {
  description:
    'Connect Health Connect to bring your steps, sleep, heart rate, weight and workouts into this app, for you and your trainer to see.',
  connectedDescription:
    'Your steps, sleep, heart rate, weight and workouts now come from Health Connect. You and your trainer can see them here.',
  permissionsTitle: 'Missing some of your data?',
  permissionsText: 'Only what you allow in Health Connect can be synced with this app.',
  notAskedTitle: 'Not asked for access?',
  notAskedText: 'Allow it in the Health Connect settings, then connect again.',
  openSettings: 'Open Health Connect settings',
  manageData: 'Manage your data',
};
