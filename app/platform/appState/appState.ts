import { AppState } from 'react-native';

/**
 * Where the system has the app: "active" in front, "background", "inactive" on the way between them. In the browser the
 * app is in front while its page is.
 */
export const appState = {
  get current(): string {
    return AppState.currentState ?? '';
  },
  /** Reports every change, until the returned function is called. */
  listen: (callback: (state: string) => void): (() => void) => {
    const subscription = AppState.addEventListener('change', callback);
    return () => subscription.remove();
  },
};
