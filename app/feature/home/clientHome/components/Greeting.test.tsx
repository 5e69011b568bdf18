/*
 * Checks with a fake clock that an open greeting changes by itself at noon.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { Greeting } from '@/feature/home/clientHome/components/Greeting';

test('the greeting follows the time of day while the home screen stays open', () => {
  // Starts 30 seconds before noon, so advancing by one minute reaches 12:00:30, when the hour is
  // 12 and the morning is over.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 11, 59, 30) });
  render(
    <Provider store={legacy_createStore(() => stateOf('fullClient'))}>
      <Greeting />
    </Provider>,
  );
  // getByText throws if the text is missing, so it needs no expect.
  screen.getByText('Good morning,');
  act(() => jest.advanceTimersByTime(60_000));
  screen.getByText('Good afternoon,');
});
