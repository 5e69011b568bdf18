import { requireNativeModule } from 'expo';
import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  addPushTokenListener,
  clearLastNotificationResponse,
  DEFAULT_ACTION_IDENTIFIER,
  dismissNotificationAsync,
  getLastNotificationResponse,
  type NotificationRequest,
  type NotificationResponse,
  type NotificationTaskPayload,
  registerTaskAsync,
  unregisterForNotificationsAsync,
} from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { appState } from '@/platform/appState/appState';
import { isRestarted } from '@/platform/restart/restart';
import { system } from '@/platform/system/system';
import { followOwn } from './notifications';
import type { PushListeners, PushService } from './types';

const TASK = 'notifications';
const ignore = () => undefined;

type Payload = { aps?: Record<string, any> } & Record<string, unknown>;
/** The data of a push notification as the server sent it. Only iPhones have it. */
const payloadOf = ({ trigger }: NotificationRequest): Payload | undefined => Object(trigger).payload;

const dataOf = (request: NotificationRequest): Record<string, unknown> => {
  const payload = payloadOf(request);
  if (payload) {
    const { aps, ...data } = payload;
    return data;
  }
  // In the background, the app's own data arrives as a string.
  const { data, dataString } = request.content as { data?: Record<string, unknown>; dataString?: string };
  return data ?? JSON.parse(dataString ?? '{}');
};

/**
 * The last press that was handled. The phone can report the same press up to three times: as a press, as the one that
 * started the app, and as background work.
 */
let lastPress = '';
const press = async (
  { notification: { date, request }, actionIdentifier, userText }: NotificationResponse,
  { onPress }: PushListeners,
) => {
  const id = [date, request.identifier, actionIdentifier].join();
  if (id === lastPress) return;
  lastPress = id;
  clearLastNotificationResponse();
  await dismissNotificationAsync(request.identifier).catch(ignore);
  const action = actionIdentifier === DEFAULT_ACTION_IDENTIFIER ? undefined : actionIdentifier;
  await onPress({ action, text: userText, data: dataOf(request) });
};

type Tokens = { getDevicePushTokenAsync: () => Promise<string> };
let asked: Promise<string> | undefined;
/**
 * Asks the phone for the push token. The library's own function would return an old error again and again. The phone answers
 * only the latest of several requests, so all callers share one.
 */
const askToken = () => {
  asked ??= requireNativeModule<Tokens>('ExpoPushTokenManager')
    .getDevicePushTokenAsync()
    .finally(() => {
      asked = undefined;
    });
  return asked;
};

const isInFront = () => appState.current === 'active';

export const push: PushService = {
  isSupported: true,
  listen(listeners) {
    followOwn(listeners.onPress);
    // Gets every push notification that an Android phone doesn't show by itself, and those on an iPhone that ask for background
    // work.
    defineTask<NotificationTaskPayload>(TASK, async ({ data: event }) => {
      if ('actionIdentifier' in event) return press(event, listeners);
      const { dataString, categoryId, ...data } = event.data;
      const { title, body } = Object(event.notification);
      await listeners.onPush({ title, body, category: (categoryId ?? data.category) as string, data }, isInFront());
    });
    registerTaskAsync(TASK).catch(ignore);
    // Other push notifications arrive here while the app is in the foreground.
    addNotificationReceivedListener(({ request }) => {
      const payload = system.isIOS && payloadOf(request);
      if (!payload || payload.aps?.['content-available']) return;
      const { title, body, categoryIdentifier } = request.content;
      const category = categoryIdentifier ?? undefined;
      listeners.onPush({ title: title ?? undefined, body: body ?? undefined, category, data: dataOf(request) }, true);
    });

    addNotificationResponseReceivedListener((response) => press(response, listeners));
    const opening = getLastNotificationResponse();
    if (opening) isRestarted().then((isOld) => (isOld ? undefined : press(opening, listeners)));

    let token: string | undefined;
    addPushTokenListener(({ data }) => {
      if (token !== undefined && data !== token) listeners.onToken(data);
      token = data;
    });
  },
  getToken: askToken,
  async stop() {
    // If an iPhone hasn't responded to the last request for a token by now, it never will. So forget that request, and let the
    // next `getToken` send a new one.
    asked = undefined;
    if (system.isIOS) await unregisterForNotificationsAsync();
  },
};
