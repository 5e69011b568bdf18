/*
 * Tests the hint and filter buttons through what they draw and what they send to the mocked alert.
 * The press is found by test ID, and the filter button by its drawn digits or image. The colour
 * check redraws an existing tree, so `renderIn` has to run first.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { alert } from '@/platform/alert/alert';
import { FilterButton } from '@/ui/buttons/action/FilterButton';
import { HintButton } from '@/ui/buttons/action/HintButton';
import { filterButtonImages } from '@/ui/buttons/action/images';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';

it('HintButton explains a field in an alert, also without a title', () => {
  const show = jest.spyOn(alert, 'show').mockReturnValue(undefined);
  renderIn(<HintButton subtitle="Why" title="" />);
  fireEvent.press(screen.getByTestId(getTestID(TEST_ID.HINT_BUTTON)!));
  expect(show).toHaveBeenCalledWith({ title: '', message: 'Why' });
});

it('FilterButton shows the number of active filters in a readable colour', () => {
  // Draws the label 3 on the given fill and returns its colour: white gives black text, and
  // #0F70D7 gives white.
  const colorOn = (fill: string) => {
    screen.rerender(<FilterButton color={fill} count={3} />);
    return StyleSheet.flatten(screen.getByText('3').props.style).color;
  };
  renderIn(<FilterButton />);
  expect([colorOn('#FFFFFF'), colorOn('#0F70D7')]).toEqual(['#000000', '#FFFFFF']);
  // A count of 0 must draw no digit at all, not a 0.
  screen.rerender(<FilterButton count={0} />);
  expect(screen.queryByText(/\d/)).toBeNull();
});

it('the filter icon is bold in the redesigned look', () => {
  const drawn = () => screen.UNSAFE_getByType(Image).props.source;
  renderIn(<FilterButton />);
  expect(drawn()).toBe(filterButtonImages.filter);
  renderIn(<FilterButton />, { look: 'redesigned' });
  expect(drawn()).toBe(filterButtonImages.filterBold);
});
