export const shopPaths = {
  getRecurringServices: '/xolFinancial/GetRecurringServices',
  getPackageServices: 'XolFinancial/GetPackageServices',
  /** The packages that match the appointment or class that couldn't be booked. */
  getServices: 'XolFinancial/GetServices',
  previewPackage: '/xolFinancial/PreviewPurchaseService',
  previewRecurringService: '/xolFinancial/PreviewRecurringServices',
  purchaseRecurringService: '/xolFinancial/purchaseRecurringService',
  getAgreement: '/xolFinancial/GetRecurringServiceSubscriptionAgreement',
  getEventTypeDetails: '/xolFinancial/getEventTypeDetailsById',
} as const;
