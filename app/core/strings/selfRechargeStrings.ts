/**
 * Builds the texts for buying session credits during booking. Session counts go through one
 * function, so 0 reads as unlimited wherever they appear.
 */
const count = (sessions: number) => {
  // Tested first, or 0 would read "0 Sessions".
  if (!sessions) return 'Unlimited sessions';
  return sessions === 1 ? '1 Session' : `${sessions} Sessions`;
};

export const selfRechargeStrings = {
  noCredits:
    'You have no session credits left for this appointment type. Select a product below to recharge your balance.',
  select: 'SELECT',
  upgradePlanTitle: 'Upgrade your plan',
  upgradePlanDescription: 'See other plans that might have sessions you need.',
  seePlans: 'SEE PLANS',
  // (0, true, 'Does not expire') gives "Unlimited sessions, Does not expire, Virtual".
  selfRechargeItemSubtitle: (sessions: number, isVirtual: boolean, expiry: string) =>
    `${count(sessions)}, ${expiry}, ${isVirtual ? 'Virtual' : 'In-person'}`,
  buildPrice: (total: number) => `Price: $${total} / One time payment`,
  showMore: 'Show more',
  showLess: 'Show less',
  paymentInformation: 'Payment information',
  // Same wording as sessionsReimagine, but in capitals: 1 gives "1 SESSION".
  sessions: (sessions: number) => count(sessions).toUpperCase(),
  // The amount is inserted as it is, so round it first: 12.5 gives "$12.5 / One-time payment".
  price: (amount: number | string, paymentType = 'One-time payment') => `$${amount} / ${paymentType}`,
  checkoutTitle: 'Checkout',
  addCreditCard: 'Add credit card',
  noCreditCard: 'No stored credit card',
  paymentError: 'The payment has been declined',
  payAndBook: 'PAY AND BOOK',
  finalPriceDisclaimer: (amount: number | string) => `$${amount} total price includes applicable discounts and taxes`,
  doesNotExpire: 'Does not expire',
  oneTimePayment: ' / One time payment',
  sessionsReimagine: count,
  payNow: 'PAY NOW',
};
