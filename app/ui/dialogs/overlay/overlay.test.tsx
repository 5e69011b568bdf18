/*
 * Checks that pressing an overlay's content leaves it open, and that the press beside it and the
 * modal's close request together call `hide` twice.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Modal, Text } from 'react-native';
import { OverlayWrap } from '@/ui/dialogs/overlay/OverlayWrap';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

test('a tap beside the content closes an overlay, and so does the back button', () => {
  const hide = jest.fn();
  const Greeting = OverlayWrap(({ name }: { name: string }) => <Text>Hello {name}</Text>);
  renderIn(<Greeting hide={hide} name="Clara" />);
  fireEvent.press(screen.getByText('Hello Clara'));
  expect(hide).not.toHaveBeenCalled();
  // The overlay hands `hide` on unchanged as `onPress`, so the function's identity is enough to
  // find the element.
  fireEvent.press(screen.UNSAFE_getAllByProps({ onPress: hide })[0]);
  screen.UNSAFE_getByType(Modal).props.onRequestClose();
  expect(hide).toHaveBeenCalledTimes(2);
});
