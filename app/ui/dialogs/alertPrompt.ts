import { EventEmitter } from 'expo';
import type { KeyboardTypeOptions } from 'react-native';
import { isNotEmpty } from '@/ui/inputs/inputValidators';

export type DialogButton = {
  text: string;
  /** Called when the dialog has closed. In a prompt, it gets the text of the field. */
  onPress?: ((text: string) => void) | null;
  style?: 'cancel' | 'destructive';
  /** Disables the button while the text of the prompt isn't valid. */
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

/** Sends requests to `AlertPromtProvider`, so that any code can show a dialog. */
export const AlertEmitter = new EventEmitter<{
  alert: (request: AlertRequest) => void;
  prompt: (request: PromptRequest) => void;
  dismiss: () => void;
  dismissAll: () => void;
}>();

/** Dialogs that code can close again, and dialogs with a text field. */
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
  /** Closes the open dialog, and drops those that are waiting to be shown. */
  dismissAll: () => AlertEmitter.emit('dismissAll'),
};
