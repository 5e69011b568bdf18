/*
 * Keeps the colour and icon tables free of duplicates and their text colours legible. One helper
 * finds repeated values in either table, and the contrast tests look colours up by name, so a
 * changed colour value is checked again without editing the pairs.
 */
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance, parseColor } from '@/common/theme/colorUtils';
import { icons } from '@/common/theme/icons';

const named = colorTable.colors;

/** The names whose value already has another name. */
const repeated = (table: Record<string, unknown>) => {
  // Icons are objects, so values are compared as text. Lower case makes '#FFF' equal to '#fff'.
  const values = Object.values(table).map((value) => JSON.stringify(value).toLowerCase());
  // Values a, b, a have the first positions 0, 1, 0, so just the third name is returned.
  return Object.keys(table).filter((_name, i) => values.indexOf(values[i]) < i);
};

test('no two names stand for the same colour or icon', () => {
  expect(Object.entries(named).filter(([, color]) => !parseColor(color, null))).toEqual([]);
  expect(repeated(named)).toEqual([]);
  expect(repeated(icons)).toEqual([]);
});

// Each pair is text first, then ground: white on colours, then colours on white.
test.each([
  ...(['lightBlue', 'red', 'red2', 'warningBackground', 'inputError', 'noInternetConnectionBk', 'gray'] as const).map(
    (ground) => ['white', ground] as const,
  ),
  ...(
    ['dark', 'gray2', 'gray3', 'gray4', 'gray10', 'grayAluminium', 'grayText', 'greenText', 'orangeText'] as const
  ).map((text) => [text, 'white'] as const),
])('%s is readable on %s', (text, ground) => {
  expect(checkContrastCompliance(named[text], named[ground]).normalText.AA).toBe(true);
});

test('the texts of the redesigned look are readable', () => {
  expect(checkContrastCompliance(colors.neutral[500], colors.yellow[500]).normalText.AA).toBe(true);
  expect(checkContrastCompliance(named.linkBlue, colors.gray[200]).normalText.AA).toBe(true);
});
