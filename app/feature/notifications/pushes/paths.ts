export const devicePaths = {
  registerPush: 'device/registerPush',
  ping: 'device/ping',
  sendTestingPush: 'device/sendTestingPush',
} as const;
