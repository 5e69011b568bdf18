export const sessionCreditPaths = {
  getCreditList: '/SessionCredit/GetCreditList',
  getSubscriptionList: '/store/getSubscriptionList',
  cancelSubscription: '/store/cancelSubscription',
  getSessionBalance: '/xolFinancial/getSessionBalance',
  giftCredits: 'sessionCredit/giftCredits',
} as const;
