import { Keyboard, TextInput } from 'react-native';
import { system } from '@/platform/system/system';

/** In milliseconds. A field that has been taken away doesn't tell that it was left. */
const LONGEST = 300;

/** What was pressed, in its order, and comes once the field has told its text. */
const waiting: (() => void)[] = [];
let timer: ReturnType<typeof setTimeout>;

const goOn = (time = 0) => {
  clearTimeout(timer);
  timer = setTimeout(() => {
    const next = waiting.shift();
    // The one after it finds drawn what comes of this one.
    if (waiting.length) goOn();
    next?.();
  }, time);
};

/** Is there something that was pressed, and waits? */
export const isLeavingField = () => waiting.length > 0;

/** Each field calls it when it was left: by then it has told its text, and in a moment that is drawn. */
export const fieldLeft = () => {
  if (waiting.length) goOn();
};

/** Runs at once, unless something was pressed before it that waits for a field. */
export const afterField = (then: () => void) => {
  if (waiting.length) waiting.push(then);
  else then();
};

/**
 * Leaves the field that is written in before its text is taken: an iPhone corrects the last word only then, and everybody
 * sees the corrected one. Without such a field, and on Android, `then` runs at once.
 */
export const leaveField = (then: () => void) => {
  if (!system.isIOS || !TextInput.State.currentlyFocusedInput()) return afterField(then);
  waiting.push(then);
  Keyboard.dismiss();
  goOn(LONGEST);
};
