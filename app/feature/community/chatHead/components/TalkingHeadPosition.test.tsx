/*
 * Checks that TalkingHeadPosition ignores a measurement which is answered only after its screen
 * has lost focus. The mocked `measure` collects its callbacks in `answers`, so the test decides
 * when each measurement finishes, and the real reducer shows the resulting offset.
 */
import { act } from '@testing-library/react-native';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { talkingHeadPosition } from '@/feature/community/chatHead/actions';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { talkingHeadReducer } from '@/feature/community/chatHead/reducer';
import { renderIn } from '@/ui/kit/testing/renderIn';

/**
 * The mocked hook reads this object at each call, so changing `isFocused` takes effect at the next
 * render.
 */
const mockScreen = { isFocused: true };
jest.mock('@/common/navigation/navigationService', () => ({ useIsFocused: () => mockScreen.isFocused }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ addListener: () => () => undefined }),
}));

test("a screen that is covered while it is measured doesn't move the chat head of the next screen", () => {
  const answers: ((...box: number[]) => void)[] = [];
  jest.spyOn(View.prototype, 'measure').mockImplementation((answer) => void answers.push(answer));
  const store = legacy_createStore((state: any, action: any) => ({
    talkingHeadVisibility: talkingHeadReducer(state?.talkingHeadVisibility, action),
  }));
  // With a position of 0 the component would stay inactive and measure nothing.
  store.dispatch(talkingHeadPosition(700));
  const offset = () => store.getState().talkingHeadVisibility.offsetBottom ?? 0;
  const ui = () => (
    <Provider store={store}>
      <TalkingHeadPosition />
    </Provider>
  );
  const { rerender } = renderIn(ui());
  // The upper edge at 640 minus the position 700 gives -60.
  act(() => answers.at(-1)?.(0, 0, 390, 60, 0, 640));
  expect(offset()).toBe(-60);
  mockScreen.isFocused = false;
  rerender(ui());
  // Elements that aren't displayed are measured at the top of the page.
  act(() => answers.at(-1)?.(0, 0, 0, 0, 0, 0));
  // Losing focus has reset the offset to 0. If the late answer counted, it would be 0 - 700 =
  // -700.
  expect(offset()).toBe(0);
});
