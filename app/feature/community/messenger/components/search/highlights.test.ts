import { cutTitle, getHighlights } from '@/feature/community/messenger/components/search/highlights';
import { user } from '@/feature/community/messenger/testing/messages';

const users = [user(1, 'Anna'), user(2, 'Bob'), user(3, 'Carla'), user(4, 'D’Arcy')];
const state: any = { messengerSearch: { search: { user: Object.fromEntries(users.map((one) => [one.id, one])) } } };

test.each([
  ['ann', [1, 2, 3], ['ann']],
  ['BOB', [1, 2, 3], ['2 more']],
  ['a field', [1, 2, 3], ['a field', '2 more']],
  ['zoe', [1, 2, 3], ['zoe']],
  ['bob', [2], ['bob']],
  // The user with the id 9 isn't known.
  ['carla', [1, 3, 9], ['1 more']],
  ['anna', undefined, ['anna']],
  ["d'arcy", [1, 4], ['1 more']],
])('a search for "%s" among the users %j highlights %j', (term, ccUsers, expected) => {
  expect(getHighlights(state, term, ccUsers)).toEqual(expected);
});

test('a title is cut at every match, also if the search term contains special characters', () => {
  expect(cutTitle('Anna Field, 2 more', ['AN', '2 more'])).toEqual(['', 'An', 'na Field, ', '2 more', '']);
  expect(cutTitle('A+ (Team) [x]', ['+ (t'])).toEqual(['A', '+ (T', 'eam) [x]']);
  expect(cutTitle('Anna', ['an', 'anna'])).toEqual(['', 'An', 'na']);
  expect(cutTitle("Ann O'Brien", ['o’b'])).toEqual(['Ann ', "O'B", 'rien']);
  expect(cutTitle('Mo… “Rocky” Moss', ['"rocky" m'])).toEqual(['Mo... ', '“Rocky” M', 'oss']);
});
