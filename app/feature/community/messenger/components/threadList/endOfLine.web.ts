/** For a text of one line. The browser would cut it within a word, and move it when a search of the page finds what is cut. */
export const endsAfterWord = {
  display: '-webkit-box',
  overflow: 'clip',
  whiteSpace: 'normal',
  wordWrap: 'break-word',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: 1,
};
