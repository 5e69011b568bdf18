import { showBanner } from './banner';
import type { LocalNotification, PushListeners, QuickAction } from './types';

const quickActions = new Map<string, QuickAction[]>();
/** The functions that remove the notifications, by id. */
const shown = new Map<string, () => void>();
let onPress: PushListeners['onPress'] = () => undefined;

/** Shows notifications in a browser. They last as long as the page. */
export const tray = {
  show(notification: Omit<LocalNotification, 'id'> & { id?: string }) {
    const { id = crypto.randomUUID(), title, body, picture, category = '', data } = notification;
    const actions = quickActions.get(category) ?? [];
    const press = (action?: string, text?: string) => void onPress({ action, text, data });
    shown.get(id)?.();
    // The browser's own notifications can't have buttons, so notifications with quick actions are shown as a banner in the
    // page.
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
        // Browsers on Android phones have the class `Notification`, but don't let a page create one. So show a banner in the
        // page instead.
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
