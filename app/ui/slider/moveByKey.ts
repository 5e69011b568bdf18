/** How far each key moves the thumb, in steps. */
const keys: Record<string, number | undefined> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

export type KeyPress = { key: string; preventDefault: () => void };
type Range = { value: number; minimum: number; maximum: number; step?: number };

/** Returns the value after a key press, or `undefined` if the key doesn't move the thumb. */
export const moveByKey = (event: KeyPress, { value, minimum, maximum, step }: Range) => {
  const steps = keys[event.key];
  if (!steps) return;
  event.preventDefault();
  const moved = value + steps * (step || (maximum - minimum) / 10);
  return Math.min(Math.max(moved, minimum), maximum);
};
