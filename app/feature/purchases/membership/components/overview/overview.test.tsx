/*
 * Checks what the membership screens show after the membership was forgotten, and that the banner
 * and the payment card keep the calendar day of UTC dates. The membership states come from the
 * real reducer, so the tests also depend on how save and forget change the store.
 */
import { screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { forgetMembership, saveMembership } from '@/feature/purchases/membership/actions';
import { MembershipPaymentCard } from '@/feature/purchases/membership/components/overview/MembershipPaymentCard';
import { MembershipStatusBanner } from '@/feature/purchases/membership/components/overview/MembershipStatusBanner';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import { MembershipScreen } from '@/feature/purchases/membership/screens/overview/MembershipScreen';
import { MembershipScreenReimagine } from '@/feature/purchases/membership/screens/overview/MembershipScreenReimagine';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { renderIn } from '@/ui/kit/testing/renderIn';

// Reduces PaymentScreen to its children, so the tests don't need what it puts around them. Jest
// hoists this call above the imports, so the screens already get the mock.
jest.mock('@/feature/purchases/paymentInfo/components/PaymentScreen', () => ({
  PaymentScreen: ({ children }: { children: ReactNode }) => children,
}));

test.each([
  ['classic', MembershipScreen],
  ['redesigned', MembershipScreenReimagine],
] as const)('the %s screen offers to load a forgotten membership again', (look, Screen) => {
  // Saves first and forgets afterwards, so that the screens get the state a forget leaves behind,
  // not the reducer's initial one.
  const loaded = membershipReducer(undefined, saveMembership({ membershipStatus: 'Active' }));
  const membership = membershipReducer(loaded, forgetMembership());
  renderIn(<Screen />, { look, slices: { membership, paymentInfo: paymentInfoReducer(undefined, { type: 'NONE' }) } });
  expect(screen.getByText(/try again/i)).toBeTruthy();
});

test('shows the dates of the agreement and the next payment unchanged in time zones west of UTC', () => {
  // Midnight UTC is the critical case: at UTC-5, 2026-03-01T00:00:00Z is still 19:00 on 28
  // February, so a conversion to local time would show the day before.
  const details = { agreementBegan: '2026-03-01T00:00:00Z', nextPayment: 60, nextPaymentDate: '2027-02-01T00:00:00Z' };
  const state = stateOf('clubClient', {
    membership: membershipReducer(undefined, saveMembership(details)),
    paymentInfo: paymentInfoReducer(undefined, { type: 'NONE' }),
  });
  // The store's reducer returns the same state for each action, so nothing that the components
  // dispatch can change it.
  renderIn(
    <Provider store={legacy_createStore(() => state)}>
      <MembershipStatusBanner />
      <MembershipPaymentCard />
    </Provider>,
  );
  expect(screen.getByText(/1 Mar 2026/)).toBeTruthy();
  expect(screen.getByText('1 Feb 2027')).toBeTruthy();
});
