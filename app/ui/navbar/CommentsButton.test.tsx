/*
 * Checks that the icon, the label and the presses of the comments button follow its count and its
 * disabled state.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { CommentsButton } from '@/ui/navbar/CommentsButton';
import { navbarImages } from '@/ui/navbar/images';

test('the comments button shows the number of comments, or offers to write the first one', () => {
  const onPress = jest.fn();
  const drawn = () => screen.UNSAFE_getByType(Image).props.source;
  renderIn(<CommentsButton count={12} onPress={onPress} />);
  screen.getByText('12');
  expect(drawn()).toBe(navbarImages.commentCount);
  fireEvent.press(screen.getByLabelText('12 comments'));
  // The same mock stays in use, so the press on the disabled button below must leave the total at
  // one call.
  screen.rerender(<CommentsButton count={0} disabled onPress={onPress} />);
  expect(drawn()).toBe(navbarImages.addComment);
  fireEvent.press(screen.getByLabelText('Add a comment'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
