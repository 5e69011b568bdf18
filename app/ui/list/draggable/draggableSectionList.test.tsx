/*
 * Checks how moves are reported, which empty sections show a text, and where a dragged row would
 * land. Only the text test renders the list; the others call the functions behind it directly.
 */
import { screen } from '@testing-library/react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { extractFirstHeader, formatSectionDataToList, getMoveEvent } from '@/ui/list/draggable/cells';
import { DraggableSectionList } from '@/ui/list/draggable/DraggableSectionList';
import { findPlace } from '@/ui/list/draggable/findPlace';

/** Creates sections from a short text: "AB CD" means two sections with two items each. */
const sectionsOf = (items: string) =>
  items.split(' ').map((section, index) => ({
    title: `Section ${index}`,
    nullText: `Nothing in ${index}`,
    data: [...section.replace('-', '')].map((title) => ({ title })),
  }));

// The first title isn't counted, so "AB CD" has the cells A, B, title, C, D. Moving cell 0 to 2
// gives B, title, A, C, D, which puts A at position 0 of section 1.
it.each([
  ['AB CD', 0, 1, [0, 0, 0, 1]],
  ['AB CD', 0, 2, [0, 0, 1, 0]],
  ['AB CD', 0, 4, [0, 0, 1, 2]],
  ['AB CD', 4, 3, [1, 1, 1, 0]],
  ['AB CD', 4, 2, [1, 1, 0, 2]],
  ['AB CD', 4, 0, [1, 1, 0, 0]],
  ['A B C', 4, 2, [2, 0, 1, 0]],
  ['A - C', 3, 2, [2, 0, 1, 0]],
  ['A B C', 0, 4, [0, 0, 2, 1]],
])('reports the move in "%s" from cell %i to %i as its result', (items, from, to, expected) => {
  const { cells } = extractFirstHeader(formatSectionDataToList(sectionsOf(items)));
  // This relies on the order of the properties in `getMoveEvent`: first the start, then the end,
  // each with the section before the position.
  expect(Object.values(getMoveEvent(cells, from, to))).toEqual(expected);
});

it.each([
  ['- B', ['Nothing in 0']],
  ['A -', ['Nothing in 1']],
  ['A - - D', ['Nothing in 1', 'Nothing in 2']],
  ['-', []],
])('shows a text for each empty section in "%s"', (items, expected) => {
  renderIn(<DraggableSectionList data={sectionsOf(items)} />);
  expect(screen.queryAllByText(/^Nothing/).map(({ props }) => props.children)).toEqual(expected);
});

it('finds the new position of a row among rows of other heights, from both directions', () => {
  // The low row 1 is dragged past the high row 2 and back.
  const heights = [50, 20, 200, 50];
  // The middles are 25, 60, 170 and 295. Other indexes give `undefined`, which stops the search at
  // both ends.
  const middleOf = (index: number) =>
    index in heights ? heights.slice(0, index).reduce((sum, height) => sum + height, heights[index] / 2) : undefined;
  const placeAt = (to: number, top: number) => findPlace({ from: 1, to }, { top, height: 20 }, middleOf);

  // The result must not depend on the place where the search starts. At 149 the lower edge is 169,
  // still before the middle of row 2 at 170; at 151 it is 171 and the rows change places.
  for (const to of [0, 1, 2, 3]) {
    expect([10, 40, 149, 151, 274, 276, 9000].map((top) => placeAt(to, top))).toEqual([0, 1, 1, 2, 2, 3, 3]);
  }
});
