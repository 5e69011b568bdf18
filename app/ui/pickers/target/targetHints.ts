/**
 * Words that describe a distance, a time or an interval. The app can track such a target by itself, but only if the user
 * selects its type instead of writing a text.
 */
const HINT_WORDS = {
  distance: ['mi', 'mile', 'miles', 'km', 'meter', 'meters', 'yd', 'yard', 'yards', 'distance'],
  time: ['hour', 'hours', 'min', 'minutes', 'sec', 'seconds', 'time', 's'],
  interval: ['zone', 'pace'],
};
export type HintType = keyof typeof HINT_WORDS;

const kinds = Object.keys(HINT_WORDS) as HintType[];

/**
 * Returns the target type that a text suggests, such as distance for "run 5 km". The first word that matches a type decides.
 */
export const checkHintWord = (text: string) => {
  const words = text.split(/\W+/).map((word) => word.replace(/\d/g, '').toLowerCase());
  const kindOf = (word: string) => kinds.find((kind) => HINT_WORDS[kind].includes(word));
  return words.map(kindOf).find(Boolean);
};
