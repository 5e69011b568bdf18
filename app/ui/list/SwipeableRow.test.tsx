import { act, fireEvent, screen } from '@testing-library/react-native';
import { AccessibilityInfo, StyleSheet } from 'react-native';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Screen readers on phones skip everything inside a transparent view. */
const isTransparent = (name: string) => {
  for (let one: typeof screen.root | null = screen.getByLabelText(name); one; one = one.parent) {
    if (StyleSheet.flatten(one.props.style)?.opacity === 0) return true;
  }
  return false;
};

test('a screen reader reaches the buttons behind a row', async () => {
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(true);
  const onPress = jest.fn();
  renderIn(
    <SwipeableRow actions={<SwipeButton icon={1} onPress={onPress} />}>
      <AnimatedLabel>Oat drink</AnimatedLabel>
    </SwipeableRow>,
  );
  expect(isTransparent('Delete')).toBe(true);
  // The system says that a screen reader is running.
  await act(async () => {});
  expect(isTransparent('Delete')).toBe(false);
  fireEvent.press(screen.getByLabelText('Delete'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
