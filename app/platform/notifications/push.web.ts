import { appState } from '@/platform/appState/appState';
import { sandbox } from '@/platform/sandbox/sandbox';
import { tray } from './tray';
import type { Press, Push, PushService } from './types';

/**
 * The storage key for the token that identifies this page in the sandbox. It stays the same after a reload, but each tab has
 * its own.
 */
const TOKEN = 'quillmoor.pushToken';
const token = () => {
  const known = sessionStorage.getItem(TOKEN) ?? crypto.randomUUID();
  sessionStorage.setItem(TOKEN, known);
  return known;
};

/** Returns the press on a notification that has started the app. End-to-end tests put it into the page's address. */
const getOpening = (): Press | undefined => {
  const press = new URLSearchParams(location.search).get('pressed');
  return press ? JSON.parse(press) : undefined;
};

/**
 * Browsers get no push notifications. In the sandbox, the server sends them over a WebSocket, and this code does what a phone
 * would do.
 */
export const push: PushService = {
  isSupported: Boolean(sandbox),
  listen({ onToken, onPush, onPress }) {
    tray.listen(onPress);
    if (!sandbox) return;
    const opening = getOpening();
    if (opening) onPress(opening);
    const line = new WebSocket(`${sandbox.origin.replace(/^http/, 'ws')}/_pushes?token=${token()}`);
    line.onmessage = (event) => {
      const push: Push | { token: string } = JSON.parse(event.data);
      if ('token' in push) {
        sessionStorage.setItem(TOKEN, push.token);
        return onToken(push.token);
      }
      const isInFront = appState.current === 'active';
      const { title = '', body = '', data, category = data.category as string | undefined } = push;
      const isShown = !isInFront && (title || body);
      if (isShown) tray.show({ title, body, category, data });
      else onPush({ ...push, category }, isInFront);
    };
  },
  async getToken() {
    if (!sandbox) throw new Error('Browsers get no pushes');
    return token();
  },
  stop: async () => undefined,
};
