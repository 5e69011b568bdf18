import { isIOS } from '../engine/world';

/*
 * Notifications. None comes here while the app runs, but one that was pressed while it didn't run stands in the page's address.
 */

type Press = { action?: string; text?: string; data: Record<string, unknown> };

const pressed = new URLSearchParams(location.search).get('pressed');
const describe = ({ action = 'expo.modules.notifications.actions.DEFAULT', text, data }: Press) => ({
  actionIdentifier: action,
  userText: text,
  notification: {
    date: 0,
    // An iPhone hands on what the server sent, Android only what it sent for the app.
    request: {
      identifier: 'pressed',
      content: isIOS ? {} : { data },
      trigger: { type: 'push', payload: isIOS ? { aps: {}, ...data } : undefined },
    },
  },
});
let response = pressed && describe(JSON.parse(pressed));

export const pushTokens = { getDevicePushTokenAsync: async () => crypto.randomUUID() };
export const openingPress = {
  getLastNotificationResponse: () => response,
  clearLastNotificationResponse: () => {
    response = null;
  },
};
