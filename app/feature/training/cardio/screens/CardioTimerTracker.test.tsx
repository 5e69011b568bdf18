import { NavigationContainer } from '@react-navigation/native';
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
const menu = { showActionSheetWithOptions: (_menu: unknown, choose: (index: number) => void) => choose(0) };

test('the stopwatch of a run continues with the watch after its screen was closed and opened again', async () => {
  jest.useFakeTimers();
  jest.spyOn(WatchBridge, 'sendStart').mockResolvedValue({ isSuccess: true });
  const done: string[] = [];
  const log = (slice = null, { type }: Action) => {
    done.push(type);
    return slice;
  };
  const store = keepingStore(stateOf('fullClient'), { cardio: cardioReducer, log });
  store.dispatch(addCardioEntry(run));
  const open = async () => {
    const { unmount } = render(
      <Provider store={store}>
        <FeatureFlagProvider>
          <NavigationContainer ref={navigationRef}>
            <ActionSheetContext value={menu}>
              <CardioTimerTracker {...({ route: { params: { id: '7', title: 'Run' } } } as any)} />
            </ActionSheetContext>
          </NavigationContainer>
        </FeatureFlagProvider>
      </Provider>,
    );
    await pass(0);
    return unmount;
  };
  const takeAway = await open();
  // The countdown before the start.
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  for (const _ of [3, 2, 1, 0]) await pass(1);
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
