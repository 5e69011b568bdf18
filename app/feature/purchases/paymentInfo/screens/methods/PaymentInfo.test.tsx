import { screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { deleteCardInfo } from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { PaymentInfo } from '@/feature/purchases/paymentInfo/screens/methods/PaymentInfo';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['nobody has told yet', { type: '' }, null],
  ['the business has said so', deleteCardInfo(), expect.anything()],
])('whether a client reads that they have no card, when %s', (_when, action, told) => {
  renderIn(<PaymentInfo />, { slices: { paymentInfo: paymentInfoReducer(undefined, action) } });
  expect(screen.queryByText(strings.nullScreen.paymentInfo.title)).toEqual(told);
});
