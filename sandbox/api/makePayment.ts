import { makePaymentPaths as paths } from '@/feature/purchases/makePayment/paths';
import type { ClubPayment } from '@/feature/purchases/makePayment/types';
import type { Api, Call } from '../api';
import { charge, findMember, settle } from '../clubBilling';

/** Makes a payment. Each request is a new payment, as in the real club system, which can't detect a double press. */
const pay = (name: string) => (call: Call<ClubPayment>) => {
  const member = findMember(call);
  const { accountInfoId, paymentAmount } = call.body;
  const cents = Math.round(paymentAmount * 100);
  // The payment processor rejects fractions of a cent. The tolerance is for rounding errors.
  charge(member, accountInfoId, Math.abs(paymentAmount * 100 - cents) < 1e-6 ? cents : paymentAmount * 100, name);
  settle(member, cents);
  return { code: 0 };
};

export const makePaymentApi: Api = {
  [paths.makePayment]: pay('Payment'),
  [paths.makeClubAccountPayment]: pay('Payment to club account'),
};
