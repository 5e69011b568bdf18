/** Words that tell of a target which the app could follow by itself, if it weren't written out. */
const HINT_WORDS = {
  distance: ['mi', 'mile', 'miles', 'km', 'meter', 'meters', 'yd', 'yard', 'yards', 'distance'],
  time: ['hour', 'hours', 'min', 'minutes', 'sec', 'seconds', 'time', 's'],
  interval: ['zone', 'pace'],
};
export type HintType = keyof typeof HINT_WORDS;

const kinds = Object.keys(HINT_WORDS) as HintType[];

/** What kind of target a text describes, by its first word that says so. "5km" does, as "5 km" does. */
export const checkHintWord = (text: string) => {
  const words = text.split(/\W+/).map((word) => word.replace(/\d/g, '').toLowerCase());
  const kindOf = (word: string) => kinds.find((kind) => HINT_WORDS[kind].includes(word));
  return words.map(kindOf).find(Boolean);
};
