/*
 * Walks through the rating dialog twice, once with a sent score and once closed without an answer.
 * The dialog is opened by the same signal as in the app, and a spy on the store records what is
 * sent.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { npsRating } from '@/core/sessionCount/actions';
import { showNPS } from '@/core/sessionCount/npsEmitter';
import { system } from '@/platform/system/system';
import { NPS } from '@/ui/dialogs/nps/NPS';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

test('the card accepts one score, and closes when the user sends it or closes the card', () => {
  // On iOS the window takes some time to open and close.
  jest.replaceProperty(system, 'isIOS', false);
  // The reducer returns the same kind of state for any action, so the test looks at the dispatched
  // actions and not at the state.
  const store = legacy_createStore(() => stateOf('fullClient'));
  const dispatch = jest.spyOn(store, 'dispatch');
  render(<NPS />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
  expect(screen.queryByText('SUBMIT')).toBeNull();

  act(showNPS);
  press('SUBMIT');
  expect(dispatch).not.toHaveBeenCalled();
  // The second press replaces the first, so one button is selected. Ending on 0 also proves that
  // the lowest score counts as an answer.
  press('10');
  press('0');
  expect(screen.getAllByRole('button', { selected: true })).toHaveLength(1);
  press('SUBMIT');
  expect(dispatch.mock.calls).toEqual([[npsRating(0)]]);
  expect(screen.queryByText('SUBMIT')).toBeNull();

  act(showNPS);
  // A reopened card starts without a score, so the 0 sent before isn't carried over.
  expect(screen.queryByRole('button', { selected: true })).toBeNull();
  press('Close');
  expect(screen.queryByText('SUBMIT')).toBeNull();
});
