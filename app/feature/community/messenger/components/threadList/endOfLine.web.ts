/**
 * Cuts a one-line text after a whole word. By default, browsers cut it in the middle of a word, and move it when a search on
 * the page finds the hidden part.
 */
export const endsAfterWord = {
  display: '-webkit-box',
  overflow: 'clip',
  whiteSpace: 'normal',
  wordWrap: 'break-word',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: 1,
};
