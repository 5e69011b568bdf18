/*
 * Searches a text for many names at the same time. This runs for each message on screen and at every key press, in groups with
 * thousands of members. So the text is read only once, however many names there are.
 */

/**
 * A tree of all names, which share their common beginnings. Each state stands for a beginning of a name. State 0 is the empty
 * beginning.
 */
type SearchTable = {
  /** For each state, the next state for each letter. */
  gotoFn: Map<string, number>[];
  /** For each state, the names that end there, longest first. */
  output: string[][];
  /**
   * For each state, the state to continue with if the next letter doesn't fit: the longest end of the text read so far that is
   * also the beginning of a name.
   */
  failure: number[];
};

/** The position of a name's last letter in the text, and all names that end there. */
type Match = [end: number, names: string[]];
/** The position of a name in the text: from its first letter to the position after its last one. */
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
  // Handles shorter beginnings of names first, because the `failure` of a longer beginning refers to a shorter one.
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

/** Returns the positions of the names. If several names begin at the same letter, only the longest one counts. */
export const splitByExactMatch = (matches: readonly Match[]): Span[] => {
  // A longer name ends later in the text, so it replaces the shorter one in the map.
  const ends = new Map(matches.map(([end, [name]]) => [end - name.length + 1, end + 1]));
  return [...ends].sort(([one], [other]) => one - other);
};

/** True for the space between words, and for the beginning or end of the text. */
const isGap = (letter = ' ') => /\s/.test(letter);

/** Splits a text into mentions and the text between them. Only whole words count as mentions. */
export const parseMentions = (text: string, matches: readonly Match[]): ParsedText => {
  const parts: ParsedText = [];
  let done = 0;
  for (const [start, end] of splitByExactMatch(matches)) {
    // Skips a name that is inside another one, which is possible if the longer name contains a space.
    if (start < done || !isGap(text[start - 1]) || !isGap(text[end])) continue;
    if (start > done) parts.push(text.slice(done, start));
    parts.push({ text: text.slice(start, end) });
    done = end;
  }
  return done < text.length || !parts.length ? [...parts, text.slice(done)] : parts;
};
