import { fireEvent, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import { markPaymentMethodsOutdated, saveXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { PaymentMethodTypes, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('@/feature/purchases/paymentInfo/components/PaymentScreen', () => ({
  PaymentScreen: ({ children }: { children: ReactNode }) => children,
}));

const card = { accountInfoId: 'A1', paymentMethodType: PaymentMethodTypes.CREDIT_CARD } as StoredPaymentMethod;

const Checkout = ({ onPay }: { onPay: () => void }) => (
  <MembershipFrame button={{ text: 'Pay', onPress: onPay, obstacle: useObstacle(card) }} title="Checkout">
    {null}
  </MembershipFrame>
);

test.each([
  [false, 1],
  [true, 0],
])('with outdated payment methods (%s) a checkout only offers to load them again', (isOutdated, paid) => {
  const loaded = paymentInfoReducer(undefined, saveXOLPaymentMethods({ data: [card], userID: 21 }));
  const slices = {
    membership: membershipReducer(undefined, { type: 'NONE' }),
    paymentInfo: isOutdated ? paymentInfoReducer(loaded, markPaymentMethodsOutdated(21)) : loaded,
  };
  const pay = jest.fn();
  renderIn(<Checkout onPay={pay} />, { look: 'redesigned', slices });
  fireEvent.press(screen.getByText('Pay'));
  expect(pay).toHaveBeenCalledTimes(paid);
  expect(screen.queryAllByText('Try again')).toHaveLength(isOutdated ? 1 : 0);
});
