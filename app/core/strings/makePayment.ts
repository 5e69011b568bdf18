const range = (lowest: string | number, highest: string | number) =>
  `Please enter an amount between $${lowest} and $${highest}.`;

export const makePayment = {
  title: 'Make a payment',
  payNow: 'PAY NOW',
  addPaymentMethod: 'Add a payment method',
  selectPaymentMethod: 'SELECT PAYMENT METHOD',
  confirmAmount: 'Confirm payment amount',
  dollar: '$',
  noCreditCard: 'No credit card stored',
  error: { notInRange: range, noValue: 'Please fill in all the fields' },
  toClub: 'Payment to your club',
  unableToPay: 'Unable to pay',
  unableToLoad: 'Unable to load',
  balanceChanged: 'Your balance has changed',
  checkAmount: 'Please check the amount before you pay.',
  checkInternet: 'Please check your internet connection and try again',
  defaultPayment: 'Default payment',
  addPaymentMethodReimagine: 'Add Payment Method',
  otherPaymentOptions: 'Other payment options',
  makePayment: 'Make Payment',
};
