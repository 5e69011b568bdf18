/*
 * Renders the feedback form with a fake navigation object, and checks which gesture setting the
 * message behind it leaves while it's mounted and after it has unmounted.
 */
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { FeedbackForm } from '@/feature/community/videoCall/components/afterCall/FeedbackForm';

/**
 * Jest moves `jest.mock` above the imports, and its factory may only use outer variables whose
 * names start with "mock".
 */
const mockSetOptions = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ setOptions: mockSetOptions }),
}));

test("on iPhones, the feedback form can be closed with a swipe, but the next call can't", () => {
  const { unmount } = render(
    <Provider store={createStore(() => stateOf('fullClient'))}>
      <FeedbackForm onSubmit={() => undefined} />
    </Provider>,
  );
  expect(mockSetOptions).toHaveBeenLastCalledWith({ gestureEnabled: true });
  unmount();
  expect(mockSetOptions).toHaveBeenLastCalledWith({ gestureEnabled: false });
});
