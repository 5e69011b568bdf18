/*
 * Checks the pure helpers for thread titles and mentions, and how names are shortened depending on
 * who reads them. Most cases are tables with an input and its expected results.
 */
import { stateOf } from '@/common/testing/people';
import {
  buildThreadTitle,
  createThreadTitle,
  overrideBackspaceBehaviour,
  stringIsMention,
} from '@/feature/community/messenger/messengerHelpers';
import { getName } from '@/feature/community/messenger/selectors/users';

const clara = { firstName: 'Clara', lastName: 'Hill' };
const ben = { firstName: 'Ben' };

// A user without a name still counts in "2 more", but is left out where the names are listed.
test.each([
  [[], '', '', ''],
  [[ben], 'Ben', 'Ben', 'Ben'],
  [[clara], 'Clara Hill', 'Clara Hill', 'Clara H.'],
  [[clara, ben, {}], 'Clara Hill, 2 more', 'Clara, Ben', 'Clara, Ben'],
])('the titles of a thread with %j', (users, inLists, long, short) => {
  expect([createThreadTitle(users), buildThreadTitle(users), buildThreadTitle(users, true)]).toEqual([
    inLists,
    long,
    short,
  ]);
});

test.each([
  ['@Tara.B', true],
  ['Hi @Tara-B ', true],
  ['mail@tara', false],
  ['@', false],
  ['@Tara!', false],
])('%j contains a mention: %s', (text, isMention) => expect(stringIsMention(text)).toBe(isMention));

test.each([
  ['@everyon| hi', ' hi'],
  ['Hi @every|ne all', 'Hi  all'],
  ['Hi @every|ne, all', undefined],
  ['@everyone| hi', undefined],
  ['Hi @an|', 'Hi '],
  ['Hi |', undefined],
])('a backspace in a mention deletes it completely: "%s" becomes %j', (marked, expected) => {
  const end = marked.indexOf('|');
  // The second position is the cursor before the backspace, which some systems still report.
  for (const cursor of [end, end + 1]) {
    const text = overrideBackspaceBehaviour(marked.replace('|', ''), { end: cursor }, ['@everyone', '@ann']);
    expect(text).toBe(expected);
  }
});

test('clients only see the first letter of each other’s last names', () => {
  const nameFor = (key: 'trainer' | 'fullClient', id: number, type: 'client' | 'trainer') =>
    getName({ ...clara, id, type })(stateOf(key));
  expect(nameFor('trainer', 103, 'client')).toBe('Clara Hill');
  expect(nameFor('fullClient', 103, 'client')).toBe('Clara H.');
  expect(nameFor('fullClient', 11, 'client')).toBe('Clara Hill');
  expect(nameFor('fullClient', 5, 'trainer')).toBe('Clara Hill');
});
