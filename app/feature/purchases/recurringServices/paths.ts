export const recurringServicePaths = {
  getPurchased: '/xolFinancial/getPurchasedRecurringServices',
  getDetails: '/xolFinancial/PreviewPurchasedRecurringServiceDetails',
  getInvoice: '/xolFinancial/GetClubAccountInvoiceDetails',
  cancelAutoRenew: '/xolFinancial/CancelAutoRenewRS',
  cancelService: '/xolFinancial/CancelRecurringService',
} as const;
