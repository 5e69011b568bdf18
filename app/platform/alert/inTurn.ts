import type { AlertContent } from './types';

type Present = (content: Required<AlertContent>, closed: () => void) => void;

const complete = ({ title = '', message = '', buttons = [], cancelable = false }: AlertContent) => ({
  title,
  message,
  buttons: buttons.length ? buttons : [{ text: 'OK' }],
  cancelable,
});

/** One alert at a time, in the order in which they were asked for: Android would drop the first for the second. */
export const inTurn = (present: Present) => {
  const waiting: AlertContent[] = [];
  const presentFirst = () => {
    if (!waiting.length) return;
    present(complete(waiting[0]), () => {
      waiting.shift();
      presentFirst();
    });
  };
  return (content: AlertContent) => {
    waiting.push(content);
    if (waiting.length === 1) presentFirst();
  };
};
