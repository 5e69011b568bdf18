/*
 * Checks how confirmations travel from `infoBlock` to the visible overlay: their order, their
 * timing, and their loss when no overlay is mounted. Fake timers drive the animations, so each
 * test moves the clock itself and then reads the visible texts.
 */
import { act, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Text } from 'react-native';
import { AppOverlay } from '@/ui/dialogs/app/AppOverlay';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { renderIn } from '@/ui/kit/testing/renderIn';

/**
 * `act` applies the state updates that the timers cause before the next expectation reads the
 * screen.
 */
const after = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const shown = () => screen.queryAllByText(/Saved|Sent|12 MAY|Sleep|sleep/).map((text) => text.props.children);

const app = (
  <AppOverlay>
    <Text>The app</Text>
  </AppOverlay>
);

beforeEach(() => jest.useFakeTimers());

test('confirmations appear one after the other, in the requested order', () => {
  const said = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockImplementation();
  renderIn(app);
  act(() => {
    infoBlock.showSavedBlock();
    infoBlock.showLoggedMeal('12 MAY');
    infoBlock.showSentBlock();
  });
  expect(shown()).toEqual(['Saved']);
  // A confirmation takes 150 + 200 + 600 = 950 ms. So the first is still there at 900 ms, and the
  // second has replaced it at 1050 ms.
  after(900);
  expect(shown()).toEqual(['Saved']);
  after(150);
  expect(shown()).toEqual(['12 MAY']);
  after(1000);
  expect(shown()).toEqual(['Sent']);
  after(1000);
  expect(shown()).toEqual([]);
  // iOS doesn't announce new text by itself.
  expect(said.mock.calls.map(([text]) => text)).toEqual(['Saved', '12 MAY', 'Sent']);
  screen.getByText('The app');
});

test("a confirmation that is requested while there is no overlay isn't shown later", () => {
  const { unmount } = renderIn(app);
  act(infoBlock.showSavedBlock);
  unmount();
  infoBlock.showSentBlock();
  renderIn(app);
  after(2000);
  expect(shown()).toEqual([]);
});

test("less than an hour of sleep isn't shown as no sleep", () => {
  renderIn(app);
  act(() => infoBlock.showSleepAddedBlock(0));
  expect(shown()).toEqual(['Sleep added']);
});
