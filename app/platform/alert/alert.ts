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

/** The system's own alerts, one after the other. */
export const alert = inTurn(({ title, message, buttons, cancelable }, closed) => {
  const closing = buttons.map((button) => ({
    ...button,
    onPress: () => {
      closed();
      button.onPress?.();
    },
  }));
  whenInFront(() => Alert.alert(title, message, closing, { cancelable, onDismiss: closed }));
  return undefined;
});
