/** Reads Kotlin and Swift code by its brackets, which is enough to find the parameters of functions. */

const twins: Record<string, string> = { '(': ')', '{': '}', '<': '>', '[': ']' };
const opening = Object.keys(twins);
const closing = Object.values(twins);

/** True if a `>` belongs to an arrow instead of closing a bracket. */
const isArrow = (text: string, at: number) => text[at] === '>' && text[at - 1] === '-';

/** The text between an opening bracket and its closing one. */
export const within = (text: string, start: number) => {
  const open = text[start];
  const close = twins[open];
  for (let at = start, depth = 0; at < text.length; at++) {
    if (text[at] === '"') {
      at = text.indexOf('"', at + 1);
      if (at < 0) break;
    } else if (text[at] === open) depth++;
    else if (text[at] === close && !isArrow(text, at)) {
      depth--;
      if (!depth) return text.slice(start + 1, at);
    }
  }
  return '';
};

/** The first position of a sign outside of all brackets, or -1 if the surrounding block ends before it. */
export const findOutside = (text: string, sign: string) => {
  for (let at = 0, depth = 0; at < text.length; at++) {
    if (!depth && text.startsWith(sign, at)) return at;
    if (opening.includes(text[at])) depth++;
    if (closing.includes(text[at]) && !isArrow(text, at)) depth--;
    if (depth < 0) return -1;
  }
  return -1;
};

/** Splits a text at the commas outside of all brackets. */
export const split = (text: string): string[] => {
  const comma = findOutside(text, ',');
  const parts = comma < 0 ? [text] : [text.slice(0, comma), ...split(text.slice(comma + 1))];
  return parts.map((part) => part.trim()).filter(Boolean);
};

/** Removes comments. Keeps strings, even if they contain something that looks like a comment. */
export const withoutComments = (text: string) =>
  text.replace(/(["'`])(?:\\.|(?!\1)[^\\\n])*\1|\/\*[\s\S]*?\*\/|\/\/.*/g, (found, quote) => (quote ? found : ''));
