import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { OnDemandFilter } from '@/feature/training/programs/screens/OnDemandFilter';

test("without a connection, the filter doesn't change and a message appears", () => {
  const state = stateOf('fullClient', { planWorkoutsFilters: {}, connectivityState: { connectivityInfo: false } });
  const sent: Action[] = [];
  const store = createStore((held = state, action: Action) => {
    if (!action.type.startsWith('@@')) sent.push(action);
    return held;
  });
  const route: any = { params: { planID: 7 } };
  render(<OnDemandFilter route={route} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  fireEvent.press(screen.getByText(/^10 min/));
  expect(sent).toEqual([showInfo('', strings.dialogs.errorNoConnection)]);
});
