import { AppState } from 'react-native';

/**
 * The app's state: "active" in the foreground, "background", or "inactive" on the way between them. In browsers the app is
 * "active" while its page is visible.
 */
export const appState = {
  get current(): string {
    return AppState.currentState ?? '';
  },
  /** Calls `callback` at every change, until the returned function is called. */
  listen: (callback: (state: string) => void): (() => void) => {
    const subscription = AppState.addEventListener('change', callback);
    return () => subscription.remove();
  },
};
