/*
 * Checks the ids that `getTestID` builds from an entry and an optional text, and that entries in
 * `TEST_ID` never share an id. The last test compares the switchable function with the table's
 * own, which ignores the build flag.
 */
import { build } from '@/platform/build/build';
import { getTestID as buildTestID } from '@/ui/kit/testID/table';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const { STYLED_BUTTON } = TEST_ID.BUTTONS;
/**
 * Ten words of nine letters with nine spaces make 99 characters. Five words and their four gaps
 * take 49, so a sixth would pass the limit of 50.
 */
const words = Array(10).fill('ninechars').join(' ');

const idsOf = (entry: string | object): string[] =>
  typeof entry === 'string' ? [entry] : Object.values(entry).flatMap(idsOf);

it('has an id of its own for each entry', () => {
  const ids = idsOf(TEST_ID);
  expect(new Set(ids).size).toBe(ids.length);
});

// A text that is refused drops out and leaves the bare id, but a missing or blank id gives
// `undefined` even with a text. The limit counts visible characters, not code units: 30 pairs of
// an accented letter and a flag make 60, so 25 pairs stay.
it.each([
  ['an entry', [STYLED_BUTTON], `test:id/${STYLED_BUTTON}`],
  ['an entry and a text', [STYLED_BUTTON, 'Save'], `test:id/${STYLED_BUTTON}-Save`],
  ['a built id', ['test:id/a b', 'c'], 'test:id/a b-c'],
  ['an id that names the prefix later', ['my test:id/a'], 'test:id/my test:id/a'],
  ['no id', [undefined, 'Save'], undefined],
  ['a blank id', ['  ', 'Save'], undefined],
  ['a number as text', ['a', 5], 'test:id/a'],
  ['a text of several parts', ['a', 'Yoga - 9:30 AM'], 'test:id/a-Yoga-9:30_AM'],
  ['a text with a blank part', ['a', 'Yoga- -9:30'], 'test:id/a'],
  ['a text with a dash at its end', ['a', 'Yoga-'], 'test:id/a'],
  ['a long word', ['a', 'x'.repeat(60)], `test:id/a-${'x'.repeat(50)}`],
  ['a text whose limit lies at a space', ['a', `${'x'.repeat(50)} y`], `test:id/a-${'x'.repeat(50)}`],
  ['a text whose limit lies within a word', ['a', words], `test:id/a-${Array(5).fill('ninechars').join('_')}`],
  ['emoji that count as one character', ['a', '👩‍👩‍👧'.repeat(50)], `test:id/a-${'👩‍👩‍👧'.repeat(50)}`],
  ['accents and flags over the limit', ['a', 'e\u0301🇳🇴'.repeat(30)], `test:id/a-${'e\u0301🇳🇴'.repeat(25)}`],
])('builds an id from %s', (_name, [id, text], expected) => {
  expect(getTestID(id, text)).toBe(expected);
});

it('returns no ids in a build without test ids, but the table still does', () => {
  // `getTestID` reads the flag on each call, so replacing it after the import still takes effect.
  jest.replaceProperty(build, 'automationDisableTestIDs', true);
  expect(getTestID(STYLED_BUTTON, 'Save')).toBeUndefined();
  expect(buildTestID(STYLED_BUTTON)).toBe(`test:id/${STYLED_BUTTON}`);
});
