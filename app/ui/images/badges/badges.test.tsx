/*
 * Renders badges and checks their size, text and colours in the flattened styles. The table covers
 * the plain badge, and the other tests cover the badges that take their colours from the theme.
 */
import { screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { defaultThemeData } from '@/common/theme/defaultTheme';
import { Badge } from '@/ui/images/badges/Badge';
import { FilterBadge } from '@/ui/images/badges/FilterBadge';
import { TrainingPhaseFilterBadge } from '@/ui/images/badges/TrainingPhaseFilterBadge';
import { renderIn } from '@/ui/kit/testing/renderIn';

/** Returns the style of the badge. Only the badge has a background colour. */
const shape = () => {
  // A view without a style flattens to undefined, so it gets an empty object that `find` can
  // destructure.
  const styles = screen.UNSAFE_getAllByType(View).map(({ props }) => StyleSheet.flatten(props.style) ?? {});
  return styles.find(({ backgroundColor }) => backgroundColor) ?? {};
};

// An undefined type leaves the default of `Badge`. The counts 999 and 12345 lie on both sides of
// the cut to "999+".
it.each([
  [undefined, 150, '150', 28, 18],
  ['navBar', 0, undefined, 10, 10],
  ['tabBar', 7, '7', 18, 14],
  ['tabBar', 999, '999', 28, 14],
  ['messenger', 12345, '999+', 28, 18],
  ['userGroups', 0, undefined, 26, 26],
  ['userGroups', 42, '42', 44, 26],
] as const)('a badge of type %s with %d reads %s and is %d by %d', (type, count, text, width, height) => {
  renderIn(<Badge count={count} type={type} />);
  expect(shape()).toMatchObject({ width, height });
  // The pattern matches any visible text, so a badge without a count must have none.
  if (text) screen.getByText(text);
  else expect(screen.queryByText(/./)).toBeNull();
});

test('a themed badge uses the colours of its props', () => {
  const filterBadge = { disabledBackgroundColor: '#000001', disabledColor: '#000002' };
  // The red from the props replaces the fill of the theme, but `FilterBadge` still works out the
  // border from the theme's fill. So the two colours differ.
  renderIn(<FilterBadge backgroundColor="red" count={2} disable />, { theme: { filterBadge } });
  expect(shape()).toMatchObject({ backgroundColor: 'red', borderColor: '#000001' });
  expect(StyleSheet.flatten(screen.getByText('2').props.style).color).toBe('#000002');
});

test("a number that is unreadable in the theme's colour uses the link colour", () => {
  renderIn(<FilterBadge count={2} />, { look: 'redesigned' });
  expect(StyleSheet.flatten(screen.getByText('2').props.style).color).toBe(defaultThemeData.buttons.link.text.color);
});

test('a badge is visible even if the theme has no colours for it', () => {
  // With null for both colours, the `??` fallbacks to the colour table must apply.
  const theme: object = { buttons: { primary: { backgroundColor: null, text: { color: null } } } };
  renderIn(<TrainingPhaseFilterBadge count={2} />, { theme });
  expect(shape().backgroundColor).toBe(colorTable.colors.blue2);
  expect(StyleSheet.flatten(screen.getByText('2').props.style).color).toBe(colorTable.colors.white);
});
