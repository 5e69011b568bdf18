import { buildSearchTable, parseMentions, search } from '@/feature/community/messenger/components/text/mentionSearch';

const table = buildSearchTable(['@everyone', '@ann', '@anna', '@ann lee', '@jo.k', '@ann lee @jo']);
/** Mentions are in brackets. */
const parse = (text: string) =>
  parseMentions(text, search(table, text)).map((part) => (typeof part === 'string' ? part : [part.text]));

test.each([
  ['nobody', 'Hello all', ['Hello all']],
  ['nothing', '', ['']],
  ['everyone and nothing else', '@everyone', [['@everyone']]],
  ['two with a space between', '@ann @jo.k!? no: @jo.k', [['@ann'], ' @jo.k!? no: ', ['@jo.k']]],
  ['two in two lines', 'Hi\n@ann\n@anna', ['Hi\n', ['@ann'], '\n', ['@anna']]],
  ['the longer of two names', '@anna and @ann lee', [['@anna'], ' and ', ['@ann lee']]],
  ['nobody where a longer name goes on', '@ann leeds', ['@ann leeds']],
  ['nobody in the middle of a word', 'me@ann (@everyone @annab', ['me@ann (@everyone @annab']],
  ['nobody in other letters', '@Ann @EVERYONE', ['@Ann @EVERYONE']],
  ['a name right after the beginning of one', '@an @every @ann', ['@an @every ', ['@ann']]],
  ['one who is within another one’s name once', '@ann lee @jo @jo.k', [['@ann lee @jo'], ' ', ['@jo.k']]],
])('finds %s in a text', (_whom, text, parts) => {
  expect(parse(text)).toEqual(parts);
});
