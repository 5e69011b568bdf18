import { screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { deleteCardInfo } from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { PaymentInfo } from '@/feature/purchases/paymentInfo/screens/methods/PaymentInfo';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['the card isn’t loaded yet', { type: '' }, null],
  ['the server says that there is none', deleteCardInfo(), expect.anything()],
])('whether a client without a card sees the message for it when %s', (_when, action, text) => {
  renderIn(<PaymentInfo />, { slices: { paymentInfo: paymentInfoReducer(undefined, action) } });
  expect(screen.queryByText(strings.nullScreen.paymentInfo.title)).toEqual(text);
});
