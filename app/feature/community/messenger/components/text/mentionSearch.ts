/*
 * Finds many names in a text at once. It runs for each message that is drawn and for each letter that is typed, in groups
 * of thousands: so one pass over the text has to do, however many names there are.
 */

/** The names, grown together from their beginnings. A state stands for what they begin with; 0 is where nothing is read yet. */
type SearchTable = {
  /** By state, where a letter leads to. */
  gotoFn: Map<string, number>[];
  /** By state, the names that end there, the longest first. */
  output: string[][];
  /** By state, the longest end of what was read that other names begin with. */
  failure: number[];
};

/** The place of the name's last letter in the text, and the names that end there. */
type Match = [end: number, names: string[]];
/** From the first letter to behind the last one. */
type Span = [start: number, end: number];
type ParsedText = (string | { text: string })[];

const move = ({ gotoFn, failure }: SearchTable, from: number, letter: string) => {
  let state = from;
  while (state && !gotoFn[state].has(letter)) state = failure[state];
  return gotoFn[state].get(letter) ?? 0;
};

export const buildSearchTable = (names: readonly string[]): SearchTable => {
  const table: SearchTable = { gotoFn: [new Map()], output: [[]], failure: [0] };
  const { gotoFn, output, failure } = table;
  const addState = () => {
    output.push([]);
    failure.push(0);
    return gotoFn.push(new Map()) - 1;
  };
  for (const name of names) {
    let state = 0;
    for (let place = 0; place < name.length; place++) {
      const next = gotoFn[state].get(name[place]) ?? addState();
      gotoFn[state].set(name[place], next);
      state = next;
    }
    output[state].push(name);
  }
  // Shorter beginnings come before the longer ones that fall back on them.
  const states = [...gotoFn[0].values()];
  for (const state of states) {
    for (const [letter, next] of gotoFn[state]) {
      failure[next] = move(table, failure[state], letter);
      output[next] = [...output[next], ...output[failure[next]]];
      states.push(next);
    }
  }
  return table;
};

export const search = (table: SearchTable, text: string) => {
  const matches: Match[] = [];
  let state = 0;
  for (let place = 0; place < text.length; place++) {
    state = move(table, state, text[place]);
    if (table.output[state].length) matches.push([place, table.output[state]]);
  }
  return matches;
};

/** Of the names that begin at the same letter the longest counts. */
export const splitByExactMatch = (matches: readonly Match[]): Span[] => {
  // A longer name ends later, so it comes later.
  const ends = new Map(matches.map(([end, [name]]) => [end - name.length + 1, end + 1]));
  return [...ends].sort(([one], [other]) => one - other);
};

/** Is this the space between words, or the end of the text? */
const isGap = (letter = ' ') => /\s/.test(letter);

/** Takes the mentions out of a text. Only whole words are any. */
export const parseMentions = (text: string, matches: readonly Match[]): ParsedText => {
  const parts: ParsedText = [];
  let done = 0;
  for (const [start, end] of splitByExactMatch(matches)) {
    // A name with a space in it can hold another one.
    if (start < done || !isGap(text[start - 1]) || !isGap(text[end])) continue;
    if (start > done) parts.push(text.slice(done, start));
    parts.push({ text: text.slice(start, end) });
    done = end;
  }
  return done < text.length || !parts.length ? [...parts, text.slice(done)] : parts;
};
