import { build } from '@/platform/build/build';

const { appName } = build;

/** Explains how to grant a permission that the user has denied, for each system. */
export const permission = {
  deniedCameraText: {
    ios: `To grant ${appName} access to your camera, open your settings and turn on Camera.`,
    android: `To grant ${appName} access to your camera, open your settings, tap Permissions and allow Camera.`,
  },
  deniedMicrophoneText: {
    ios: `To grant ${appName} access to your microphone, open your settings and turn on Microphone.`,
    android: `To grant ${appName} access to your microphone, open your settings, tap Permissions and allow Microphone.`,
  },
  deniedCalendarText: {
    ios: `To grant ${appName} access to your calendar, open your settings and turn on Calendars.`,
    android: `To grant ${appName} access to your calendar, open your settings, tap Permissions and allow Calendar.`,
  },
  notificationText: {
    ios: `To get notifications from ${appName}, open your settings, tap Notifications and allow them.`,
    android: `To get notifications from ${appName}, open your settings, tap Notifications and turn them on.`,
  },
};
