import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { navigationRef } from '@/common/navigation/navigationService';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { cardioReducer } from '@/feature/training/cardio/reducer';
import { CardioTimerTracker } from '@/feature/training/cardio/screens/CardioTimerTracker';

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

test('a run goes on while Android has taken the stopwatch from the screen', async () => {
  jest.useFakeTimers();
  const store = keepingStore(stateOf('fullClient'), { cardio: cardioReducer });
  const open = async () => {
    const { unmount } = render(
      <Provider store={store}>
        <FeatureFlagProvider>
          <NavigationContainer ref={navigationRef}>
            <CardioTimerTracker {...({ route: { params: { id: '7', title: 'Run' } } } as any)} />
          </NavigationContainer>
        </FeatureFlagProvider>
      </Provider>,
    );
    await pass(0);
    return unmount;
  };
  const takeAway = await open();
  // The numbers that count down to the start.
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  for (const _ of [3, 2, 1, 0]) await pass(1);
  await pass(59);
  expect(screen.getByText('01:00')).toBeOnTheScreen();
  takeAway();
  await pass(60);
  await open();
  await pass(1);
  expect(screen.getByText('02:01')).toBeOnTheScreen();
});
