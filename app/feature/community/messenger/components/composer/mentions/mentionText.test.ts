import {
  getMentionSearchValue,
  lastWordWithAt,
  putMention,
  replaceLastWordWithMention,
  splitMessageByCursorPosition,
} from '@/feature/community/messenger/components/composer/mentions/mentionText';

/** "|" marks the cursor. */
test.each([
  ['@|', '', '@john_d'],
  ['hi @jo|', 'jo', 'hi @john_d'],
  ['hi\n@jo| and @ann', 'jo', 'hi\n@john_d'],
  ['hi @jo|hn', 'jo', 'hi @john_d'],
  ['hi @ann |', undefined, 'hi @ann '],
  ['mail me@home|', undefined, 'mail me@home'],
  ['|@ann', undefined, ''],
])('finds, splits and replaces the word before the cursor in "%s"', (marked, searchValue, replaced) => {
  const cursor = marked.indexOf('|');
  const text = marked.replace('|', '');
  expect(lastWordWithAt(text, cursor)).toBe(searchValue !== undefined);
  if (searchValue !== undefined) expect(getMentionSearchValue(text, cursor)).toBe(searchValue);
  const { messageBeforeCursor, messageAfterCursor } = splitMessageByCursorPosition(text, cursor);
  expect(`${messageBeforeCursor}|${messageAfterCursor}`).toBe(marked);
  expect(replaceLastWordWithMention(messageBeforeCursor, 'john_d')).toBe(replaced);
});

test.each([
  ['Will @jo|', 'Will @john_d |'],
  ['Will @jo| drive?', 'Will @john_d |drive?'],
  ['Thanks, @jo|!', 'Thanks, @john_d|!'],
  ['@jo|@ann', '@john_d |@ann'],
])('in "%s", a selected name gets a space only before another word', (marked, expected) => {
  const [before, after] = marked.split('|');
  expect(putMention('john_d')(before, after).join('|')).toBe(expected);
});
