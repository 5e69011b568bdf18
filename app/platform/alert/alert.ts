import { Alert, AppState } from 'react-native';
import { inTurn } from './inTurn';

/** Waits until the app is in front: in the background, Android drops an alert without an error. */
const whenInFront = (show: () => void) => {
  if (AppState.currentState !== 'background') return show();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    show();
  });
};

/** Shows the system's own alerts, one after the other. */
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
