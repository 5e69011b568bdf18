import { showBanner } from './banner';
import type { LocalNotification, PushListeners, QuickAction } from './types';

const quickActions = new Map<string, QuickAction[]>();
let onPress: PushListeners['onPress'] = () => undefined;

/** The browser's place for notifications, which lasts as long as the page. */
export const tray = {
  show(notification: Omit<LocalNotification, 'id'>) {
    const { title, body, picture, category = '', data } = notification;
    const actions = quickActions.get(category) ?? [];
    const press = (action?: string, text?: string) => void onPress({ action, text, data });
    // The browser's own have no buttons.
    if (globalThis.Notification?.permission === 'granted' && !actions.length) {
      try {
        const shown = new Notification(title, { body, icon: picture });
        shown.onclick = () => {
          globalThis.focus();
          press();
        };
        return;
      } catch {
        // Browsers of Android phones have the class, and refuse to make one.
      }
    }
    showBanner({ title, body, picture }, actions, press);
  },
  setQuickActions: (category: string, actions: QuickAction[]) => quickActions.set(category, actions),
  listen(listener: PushListeners['onPress']) {
    onPress = listener;
  },
};
