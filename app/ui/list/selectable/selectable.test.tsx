/*
 * Tests the button of a file's row, its progress ring and the radio button by pressing them or by
 * reading what they render.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { Circle } from 'react-native-svg';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ListRightButton } from '@/ui/list/selectable/ListRightButton';
import { RadioButton } from '@/ui/list/selectable/RadioButton';

it.each(Object.values(ListRightButton.Type))('calls `onPress` once for a press on "%s"', (buttonType) => {
  const onPress = jest.fn();
  renderIn(<ListRightButton buttonType={buttonType} onPress={onPress} />);
  // With a progress ring, the image is the cross of the inner button, which has the same `onPress`
  // as the view around it. Exactly one call shows that a press isn't handled by both.
  fireEvent.press(screen.UNSAFE_getByType(Image));
  expect(onPress).toHaveBeenCalledTimes(1);
});

it('fills the ring by the progress of the upload', () => {
  const filled = () => {
    // The first circle is the faint background, so the second one is the filled part. Its dash
    // divided by the whole length is the progress, 0.5 for 50 percent.
    const [, ring] = screen.UNSAFE_getAllByType(Circle);
    const [length, whole] = ring.props.strokeDasharray;
    return length / whole;
  };
  renderIn(<ListRightButton buttonType="progress" progress={50} />);
  expect(filled()).toBe(0.5);
  renderIn(<ListRightButton buttonType="progress" />);
  expect(filled()).toBe(0);
});

it('makes a control pressable only if it has an action', () => {
  const onPress = jest.fn();
  const { SELECTABLE_ITEM, SWITCH } = TEST_ID;
  renderIn(
    <>
      <RadioButton onPress={onPress} testID={SWITCH.BUTTON} />
      <RadioButton testID={SELECTABLE_ITEM.BUTTON} />
    </>,
  );
  // Only the control with `onPress` gets a role, so the query finds one of the two. It counts as
  // unchecked because `selected` is left out.
  expect(screen.getAllByRole('radio', { checked: false })).toHaveLength(1);
  fireEvent.press(screen.getByTestId(getTestID(SWITCH.BUTTON) as string));
  expect(onPress).toHaveBeenCalledTimes(1);
});
