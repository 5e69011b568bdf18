import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { FeedbackForm } from '@/feature/community/videoCall/components/afterCall/FeedbackForm';

const mockSetOptions = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ setOptions: mockSetOptions }),
}));

test('an iPhone’s user who has no more to say of a call can swipe the question away, but not the next call', () => {
  const { unmount } = render(
    <Provider store={createStore(() => stateOf('fullClient'))}>
      <FeedbackForm onSubmit={() => undefined} />
    </Provider>,
  );
  expect(mockSetOptions).toHaveBeenLastCalledWith({ gestureEnabled: true });
  unmount();
  expect(mockSetOptions).toHaveBeenLastCalledWith({ gestureEnabled: false });
});
