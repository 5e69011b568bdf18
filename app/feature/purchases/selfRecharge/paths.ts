export const selfRechargePaths = {
  getServices: '/xolFinancial/getServices',
  /** Makes a one-time purchase. The shop uses this path too. */
  purchaseService: 'xolFinancial/PurchaseService',
  previewService: 'xolFinancial/PreviewPurchaseService',
} as const;
