import { Keyboard, TextInput } from 'react-native';
import { system } from '@/platform/system/system';

/** In milliseconds. The longest wait for a field: a field that was removed doesn't report that it lost the focus. */
const LONGEST = 300;

/** The callbacks of presses, in order. They wait until the field has reported its final text. */
const waiting: (() => void)[] = [];
let timer: ReturnType<typeof setTimeout>;

const goOn = (time = 0) => {
  clearTimeout(timer);
  timer = setTimeout(() => {
    const next = waiting.shift();
    // Runs the next callback later, so that React first renders the changes that this callback makes.
    if (waiting.length) goOn();
    next?.();
  }, time);
};

/** True if the callback of a press is waiting until a field has reported its final text. */
export const isLeavingField = () => waiting.length > 0;

/**
 * Each field calls this when it has lost the focus. By then the field has reported its final text, which renders in a
 * moment.
 */
export const fieldLeft = () => {
  if (waiting.length) goOn();
};

/** Calls `then` at once, or after the earlier presses if they still wait for a field. */
export const afterField = (then: () => void) => {
  if (waiting.length) waiting.push(then);
  else then();
};

/**
 * Takes the focus from the current field before its text is used, because an iPhone corrects the last word only then. Calls
 * `then` after that. On Android, or if no field has the focus, there is no need to wait.
 */
export const leaveField = (then: () => void) => {
  if (!system.isIOS || !TextInput.State.currentlyFocusedInput()) return afterField(then);
  waiting.push(then);
  Keyboard.dismiss();
  goOn(LONGEST);
};
