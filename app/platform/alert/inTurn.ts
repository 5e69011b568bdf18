import isEqual from 'fast-deep-equal';
import type { AlertContent } from './types';

/** Shows an alert. Returns a function that closes it, if the system supports that. */
type Present = (content: Required<AlertContent>, closed: () => void) => (() => void) | undefined;

const complete = ({ title = '', message = '', buttons = [], cancelable = false }: AlertContent) => ({
  title,
  message,
  buttons: buttons.length ? buttons.map((button) => ({ ...button })) : [{ text: 'OK' }],
  cancelable,
});

/** Shows one alert at a time, in the order of the calls. Otherwise Android would replace the first alert with the second. */
export const inTurn = (present: Present) => {
  let waiting: Required<AlertContent>[] = [];
  let takeAway: ReturnType<Present>;
  const presentFirst = () => {
    if (!waiting.length) return;
    takeAway = present(waiting[0], () => {
      waiting.shift();
      presentFirst();
    });
  };
  return {
    /**
     * Shows an alert, unless the same one is still open or waiting. For example, two lists that fail to load at the same time
     * show only one message.
     */
    show(content: AlertContent) {
      const completed = complete(content);
      if (waiting.some((one) => isEqual(one, completed))) return;
      waiting.push(completed);
      if (waiting.length === 1) presentFirst();
    },
    /**
     * Closes the open alert and drops the waiting ones. If the system can't close the open alert, it stays visible, but its
     * buttons do nothing.
     */
    dismissAll() {
      const [shown] = waiting;
      if (!shown) return;
      waiting = [shown];
      for (const button of shown.buttons) button.onPress = undefined;
      takeAway?.();
    },
  };
};
