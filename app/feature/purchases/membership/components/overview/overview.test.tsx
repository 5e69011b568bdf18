import { screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { saveMembership } from '@/feature/purchases/membership/actions';
import { MembershipPaymentCard } from '@/feature/purchases/membership/components/overview/MembershipPaymentCard';
import { MembershipStatusBanner } from '@/feature/purchases/membership/components/overview/MembershipStatusBanner';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('shows the dates of the agreement and the next payment unchanged in time zones west of UTC', () => {
  const details = { agreementBegan: '2026-03-01T00:00:00Z', nextPayment: 60, nextPaymentDate: '2027-02-01T00:00:00Z' };
  const state = stateOf('clubClient', {
    membership: membershipReducer(undefined, saveMembership(details)),
    paymentInfo: paymentInfoReducer(undefined, { type: 'NONE' }),
  });
  renderIn(
    <Provider store={legacy_createStore(() => state)}>
      <MembershipStatusBanner />
      <MembershipPaymentCard />
    </Provider>,
  );
  expect(screen.getByText(/1 Mar 2026/)).toBeTruthy();
  expect(screen.getByText('1 Feb 2027')).toBeTruthy();
});
