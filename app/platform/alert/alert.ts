import { Alert, AppState } from 'react-native';
import { inTurn } from './inTurn';

/** Android shows nothing while the app has no window, and never says so. */
const whenInFront = (show: () => void) => {
  if (AppState.currentState !== 'background') return show();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    show();
  });
};

export const alert = {
  /** Shows the system's own alert, after those that are still open. */
  show: inTurn(({ title, message, buttons, cancelable }, closed) => {
    const closing = buttons.map(({ onPress, ...button }) => ({
      ...button,
      onPress: () => {
        closed();
        onPress?.();
      },
    }));
    whenInFront(() => Alert.alert(title, message, closing, { cancelable, onDismiss: closed }));
  }),
};
