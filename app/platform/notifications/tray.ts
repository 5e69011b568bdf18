import { showBanner } from './banner';
import type { LocalNotification, PushListeners, QuickAction } from './types';

const quickActions = new Map<string, QuickAction[]>();
/** What takes each notification away, by its id. */
const shown = new Map<string, () => void>();
let onPress: PushListeners['onPress'] = () => undefined;

/** The browser's place for notifications, which lasts as long as the page. */
export const tray = {
  show(notification: Omit<LocalNotification, 'id'> & { id?: string }) {
    const { id = crypto.randomUUID(), title, body, picture, category = '', data } = notification;
    const actions = quickActions.get(category) ?? [];
    const press = (action?: string, text?: string) => void onPress({ action, text, data });
    shown.get(id)?.();
    // The browser's own have no buttons.
    if (globalThis.Notification?.permission === 'granted' && !actions.length) {
      try {
        const own = new Notification(title, { body, icon: picture });
        shown.set(id, () => own.close());
        own.onclick = () => {
          globalThis.focus();
          press();
        };
        return;
      } catch {
        // Browsers of Android phones have the class, and refuse to make one.
      }
    }
    shown.set(id, showBanner({ title, body, picture }, actions, press));
  },
  clear() {
    for (const remove of shown.values()) remove();
    shown.clear();
  },
  setQuickActions: (category: string, actions: QuickAction[]) => quickActions.set(category, actions),
  listen(listener: PushListeners['onPress']) {
    onPress = listener;
  },
};
