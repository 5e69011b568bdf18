import isEqual from 'fast-deep-equal';
import type { AlertContent } from './types';

/** Shows an alert, and gives what takes it away again, where the system can do that. */
type Present = (content: Required<AlertContent>, closed: () => void) => (() => void) | undefined;

const complete = ({ title = '', message = '', buttons = [], cancelable = false }: AlertContent) => ({
  title,
  message,
  buttons: buttons.length ? buttons.map((button) => ({ ...button })) : [{ text: 'OK' }],
  cancelable,
});

/** One alert at a time, in the order in which they were asked for: Android would drop the first for the second. */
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
    /** What says the same as one that hasn't been answered yet, and does the same, is no news: two lists may both fail to load. */
    show(content: AlertContent) {
      const completed = complete(content);
      if (waiting.some((one) => isEqual(one, completed))) return;
      waiting.push(completed);
      if (waiting.length === 1) presentFirst();
    },
    /** Takes away those that are open or wait. One that the system keeps on screen can still be closed, and does nothing. */
    dismissAll() {
      const [shown] = waiting;
      if (!shown) return;
      waiting = [shown];
      for (const button of shown.buttons) button.onPress = undefined;
      takeAway?.();
    },
  };
};
