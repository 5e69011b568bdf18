export const selfRechargePaths = {
  getServices: '/xolFinancial/getServices',
  /** Buys a service once: also what the shop sells. */
  purchaseService: 'xolFinancial/PurchaseService',
  previewService: 'xolFinancial/PreviewPurchaseService',
} as const;
