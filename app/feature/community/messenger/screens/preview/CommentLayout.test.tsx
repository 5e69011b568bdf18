/*
 * Renders the comment layout with a fixed store and presses the post button twice, to check that
 * the callback runs once.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { CommentLayout } from '@/feature/community/messenger/screens/preview/CommentLayout';

test("a second press doesn't send a photo twice while the screen closes, also after a text has failed", () => {
  // The failed state alone would allow another try. The second press is ignored only because the
  // comment screen isn't among the current routes.
  const state = stateOf('trainer', {
    messengerV4: { newMessageCompose: { sending: 'failed' } } as any,
    workflowState: { byKey: {}, route: { allKeys: [], byKey: {} } },
  });
  const onPost = jest.fn();
  render(
    <Provider store={createStore(() => state)}>
      <CommentLayout onPost={onPost} subject="photo" title="Photo">
        {null}
      </CommentLayout>
    </Provider>,
  );
  for (const _ of [1, 2]) fireEvent.press(screen.getByText('Post'));
  expect(onPost).toHaveBeenCalledTimes(1);
});
