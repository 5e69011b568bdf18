/**
 * For a text with one line. Otherwise browsers would cut the text in the middle of a word, and move it when a search on the
 * page finds the hidden part.
 */
export const endsAfterWord = {
  display: '-webkit-box',
  overflow: 'clip',
  whiteSpace: 'normal',
  wordWrap: 'break-word',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: 1,
};
