export const makePaymentPaths = {
  makePayment: '/xolFinancial/makePayment',
  makeClubAccountPayment: '/xolFinancial/MakeClubAccountPayment',
} as const;
