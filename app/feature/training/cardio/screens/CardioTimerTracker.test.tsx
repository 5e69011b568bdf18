import { NavigationContainer, NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { navigationRef } from '@/common/navigation/navigationService';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import type { Action } from '@/core/store/action';
import { addCardioEntry } from '@/feature/training/cardio/actions';
import { cardioReducer } from '@/feature/training/cardio/reducer';
import { CardioTimerTracker } from '@/feature/training/cardio/screens/CardioTimerTracker';
import { WatchBridge } from '@/platform/watch/watch';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

const run: any = { id: 7, exerciseID: 1, name: 'Run', date: '2026-01-06', status: 'scheduled' };
/** Selects the first option, "End". */
const chooseFirst = (_menu: unknown, choose: (index: number) => void) => choose(0);
const menu = { showActionSheetWithOptions: jest.fn() };
beforeEach(() => menu.showActionSheetWithOptions.mockImplementation(chooseFirst));

const start = () => {
  jest.useFakeTimers();
  jest.spyOn(WatchBridge, 'sendStart').mockResolvedValue({ isSuccess: true });
  const done: string[] = [];
  const log = (slice = null, { type }: Action) => {
    done.push(type);
    return slice;
  };
  const store = keepingStore(stateOf('fullClient'), { cardio: cardioReducer, log });
  store.dispatch(addCardioEntry(run));
  let isFocused = true;
  let notify: () => void = () => undefined;
  const navigation = {
    isFocused: () => isFocused,
    addListener: (event: string, listener: () => void) => {
      if (event === 'blur') notify = listener;
      return () => undefined;
    },
  };
  const open = async () => {
    const { unmount } = render(
      <Provider store={store}>
        <FeatureFlagProvider>
          <NavigationContainer ref={navigationRef}>
            <NavigationContext value={navigation as any}>
              <ActionSheetContext value={menu}>
                <CardioTimerTracker {...({ route: { params: { id: '7', title: 'Run' } } } as any)} />
              </ActionSheetContext>
            </NavigationContext>
          </NavigationContainer>
        </FeatureFlagProvider>
      </Provider>,
    );
    await pass(0);
    return unmount;
  };
  const countDown = async () => {
    fireEvent(screen.UNSAFE_getByType(Modal), 'show');
    for (const _ of [3, 2, 1, 0]) await pass(1);
  };
  const cover = () =>
    act(() => {
      isFocused = false;
      notify();
    });
  return { done, open, countDown, cover };
};

test('the stopwatch of a run continues with the watch after its screen was closed and opened again', async () => {
  const { done, open, countDown } = start();
  const takeAway = await open();
  await countDown();
  await pass(59);
  expect(screen.getByText('01:00')).toBeOnTheScreen();
  takeAway();
  await pass(60);
  await open();
  await pass(1);
  expect(screen.getByText('02:01')).toBeOnTheScreen();

  // The watch writes the run into the health store. If the phone did so too, it would be there twice.
  fireEvent.press(screen.getByLabelText('Stop'));
  expect(done).toContain('CARDIO_TRACKER_ENDED');
  expect(done).not.toContain('STORE_WORKOUT_TO_HK');
});

test('a paused run doesn’t cover the screen that the user opens in front of it', async () => {
  const { open, countDown, cover } = start();
  await open();
  await countDown();
  fireEvent.press(screen.getByLabelText('Pause'));
  expect(screen.getByText('Activity Paused')).toBeOnTheScreen();
  cover();
  expect(screen.queryByText('Activity Paused')).toBeNull();
});

test('the stopwatch stays paused if a notification closes the menu that "Stop" has opened', async () => {
  const { open, countDown, cover } = start();
  let cancel: () => void = () => undefined;
  menu.showActionSheetWithOptions.mockImplementation((_menu, _choose, onCancel) => {
    cancel = onCancel;
  });
  await open();
  await countDown();
  fireEvent.press(screen.getByLabelText('Stop'));
  cover();
  act(() => cancel());
  expect(screen.getByLabelText('Resume')).toBeOnTheScreen();
});
