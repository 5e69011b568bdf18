/*
 * Tests headings, the foldable section title and the expandable menu through what they render.
 * Headings are checked by counting `Line` elements, the section title by its two press handlers,
 * and the menu by the height of its root. No real layout happens in these tests, so the menu is
 * told its heights through `setHeight`, and `settle` then runs the fake clock until the animation
 * is over.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { Line } from '@/ui/list/Line';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { ExpandableMenu } from '@/ui/list/reimagine/ExpandableMenu';
import { XolListSection } from '@/ui/list/reimagine/XolListSection';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

// The number is the count of lines expected. A title alone drops the top line, so the second case
// gives 0, and the footer in the third brings the line back. In the last case `text` alone drops
// it too, and the one line left is the bottom one.
it.each<[number, ComponentProps<typeof XolListSection>]>([
  [0, { title: 'Units' }],
  [0, { topSeparator: true, title: 'Units' }],
  [1, { topSeparator: true, title: 'Units', footer: 'Metric by default' }],
  [1, { topSeparator: true, subtext: 'Metric by default' }],
  [1, { topSeparator: true }],
  [1, { topSeparator: true, bottomSeparator: true, text: 'Metric' }],
])('draws %d lines around the heading of a section with %p', (count, props) => {
  renderIn(<XolListSection {...props} />);
  expect(screen.UNSAFE_queryAllByType(Line)).toHaveLength(count);
});

it('collapses a section after a press on its title', () => {
  const fold = jest.fn();
  const open = jest.fn();
  renderIn(
    <ActionSectionTitle
      action={{ text: 'View all', onPress: open }}
      collapseAction={{ collapse: true, onPress: fold }}
      title={2024}
    />,
  );
  const { ACTION, COLLAPSE, TITLE } = TEST_ID.ACTION_SECTION_TITLE;
  // The title is a number, but the ids are looked up by its text, so this also covers the
  // conversion. The id of the action joins the title and the action's text with a hyphen.
  fireEvent.press(screen.getByTestId(getTestID(COLLAPSE, '2024') as string));
  fireEvent.press(screen.getByTestId(getTestID(ACTION, '2024-View all') as string));
  expect([fold.mock.calls.length, open.mock.calls.length]).toEqual([1, 1]);
  expect(screen.getByTestId(getTestID(TITLE, '2024') as string)).toHaveTextContent('2024');
});

describe('a collapsible menu', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const height = () => StyleSheet.flatten(screen.root.props.style).height;
  // The event goes from the text up to the nearest element that handles `layout`, so the test
  // needn't know which view measures itself.
  const setHeight = (text: string, itsHeight: number) =>
    fireEvent(screen.getByText(text), 'layout', { nativeEvent: { layout: { height: itsHeight } } });
  const settle = () => act(() => jest.advanceTimersByTime(5000));

  it.each([false, true])('opens and closes to the measured height (open at first: %p)', (expanded) => {
    renderIn(
      <ExpandableMenu
        data={['Sleep', 'Eat slowly']}
        expanded={expanded}
        itemSeparatorComponent={<AnimatedLabel>and</AnimatedLabel>}
        keyExtractor={String}
        renderItem={({ item }) => <AnimatedLabel>{item}</AnimatedLabel>}
        title="Habits"
      />,
    );
    setHeight('Habits', 50);
    // A closed menu doesn't render its rows, so they can be measured only after a press has opened
    // it.
    if (!expanded) {
      settle();
      expect(height()).toBe(50);
      expect(screen.queryByText('Sleep')).toBeNull();
      fireEvent.press(screen.getByText('Habits'));
    }
    setHeight('Sleep', 100);
    settle();
    // The title's 50 and the list's 100 make 150. Two rows have one separator between them, hence
    // a single "and".
    expect(height()).toBe(150);
    expect(screen.getAllByText('and')).toHaveLength(1);
    fireEvent.press(screen.getByText('Habits'));
    settle();
    expect(height()).toBe(50);
    expect(screen.queryByText('Sleep')).toBeNull();
  });
});
