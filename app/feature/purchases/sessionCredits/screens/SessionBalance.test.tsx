import { screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { paymentMade } from '@/feature/purchases/paymentInfo/actions';
import { saveSessionBalance } from '@/feature/purchases/sessionCredits/actions';
import { sessionBalanceReducer } from '@/feature/purchases/sessionCredits/reducer';
import { SessionBalance } from '@/feature/purchases/sessionCredits/screens/SessionBalance';
import { renderIn } from '@/ui/kit/testing/renderIn';

test("shows a message when all sessions are used up, and not only the club's name", () => {
  const used = { eventTypeExternalID: '1', levelID: '1', sessionName: 'Massage', availableCredits: 0 };
  const balance = saveSessionBalance([{ locationName: 'Harbour', sessions: [used] }] as any);
  const state = stateOf('clubClient', { sessionBalance: sessionBalanceReducer(undefined, balance) });
  renderIn(
    <Provider store={legacy_createStore(() => state)}>
      <SessionBalance />
    </Provider>,
  );
  expect(screen.getByText(strings.nullScreen.sessionCredit.description)).toBeTruthy();
  expect(screen.queryByText('Harbour')).toBeNull();
});

test('sessions without a purchase date have none, instead of today', () => {
  const gift = { eventTypeExternalID: '1', levelID: '1', sessionName: 'Massage', availableCredits: 2 };
  const balance = saveSessionBalance([{ locationName: 'Harbour', sessions: [gift] }] as any);
  const state = stateOf('clubClient', { sessionBalance: sessionBalanceReducer(undefined, balance) });
  renderIn(
    <Provider store={legacy_createStore(() => state)}>
      <SessionBalance />
    </Provider>,
  );
  expect(screen.getByText('Massage')).toBeTruthy();
  expect(screen.queryByText(strings.sessionCredit.purchaseDate)).toBeNull();
});

test('sessions from before a payment are never shown as the current ones', () => {
  const before = saveSessionBalance([{ locationName: 'Harbour', sessions: [] }] as any);
  expect(sessionBalanceReducer(sessionBalanceReducer(undefined, before), paymentMade()).locations).toEqual([]);
});
