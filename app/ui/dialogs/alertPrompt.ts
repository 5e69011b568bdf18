import { EventEmitter } from 'expo';
import type { KeyboardTypeOptions } from 'react-native';
import { isNotEmpty } from '@/ui/inputs/inputValidators';

export type DialogButton = {
  text: string;
  /** Called once the dialog is closed, in a prompt with the text of its field. */
  onPress?: ((text: string) => void) | null;
  style?: 'cancel' | 'destructive';
  /** Can't be pressed while the prompt's text isn't valid. */
  disableAble?: boolean;
};

type PromptOptions = {
  placeholder: string;
  defaultValue: string;
  validator: (text: string) => boolean;
  keyboardType: KeyboardTypeOptions;
};

export type AlertRequest = { title: string; message?: string | null; callbackOrButtons?: readonly DialogButton[] };
export type PromptRequest = AlertRequest & PromptOptions;

/** Leads to the one dialog host, so that any code can ask for a dialog. */
export const AlertEmitter = new EventEmitter<{
  alert: (request: AlertRequest) => void;
  prompt: (request: PromptRequest) => void;
  dismiss: () => void;
  dismissAll: () => void;
}>();

/** Dialogs that can be taken away again, and those with a field to fill in. */
export const alertPrompt = {
  alert(title: string, message?: AlertRequest['message'], callbackOrButtons?: AlertRequest['callbackOrButtons']) {
    AlertEmitter.emit('alert', { title, message, callbackOrButtons });
  },

  prompt(
    title: string,
    message?: AlertRequest['message'],
    callbackOrButtons?: AlertRequest['callbackOrButtons'],
    {
      placeholder = '',
      defaultValue = '',
      validator = isNotEmpty,
      keyboardType = 'default',
    }: Partial<PromptOptions> = {},
  ) {
    const options = { placeholder, defaultValue, validator, keyboardType };
    AlertEmitter.emit('prompt', { title, message, callbackOrButtons, ...options });
  },

  dismiss: () => AlertEmitter.emit('dismiss'),
  /** Takes away those that wait behind it, too. */
  dismissAll: () => AlertEmitter.emit('dismissAll'),
};
