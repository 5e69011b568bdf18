import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

export const showClientSessionAlert = (onContinue: () => void) =>
  alert.show({
    title: 'Switch to your account',
    message: 'In order to take action you will be taken to your account. Do you want to continue?',
    buttons: [
      { text: strings.dialogs.cancel, style: 'cancel' },
      { text: 'Continue', onPress: onContinue },
    ],
    cancelable: false,
  });
