import { showPromt } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';

/** Asks the user to confirm before an account of another company, such as Fitbit, is disconnected. */
export const promptDisconnect = (name: string, onDisconnect: () => void) => {
  const { cancel, disconnect, disconnectText } = strings.connectApps;
  return showPromt(disconnect, `${disconnectText} ${name}.`, [
    { text: cancel, style: 'cancel' },
    { text: disconnect, onPress: onDisconnect },
  ]);
};
