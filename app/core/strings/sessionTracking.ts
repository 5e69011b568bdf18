/**
 * Labels the details of a purchased product and the actions on it, with the warnings to show
 * before an action. The warnings differ in when the product goes: cancelling the auto-renewal
 * keeps it until the billing cycle ends, while declining or deleting removes it at once.
 * looseAccessDescription also warns that access to the app is lost. onTime starts with a space,
 * unlike the other labels.
 */
export const sessionTracking = {
  menuAction: {
    approveProduct: 'Approve Product',
    declineProduct: 'Decline Product',
    deleteProduct: 'Delete Product',
    cancelProduct: 'Cancel Product',
    changeProduct: 'Change Product',
    cancelProductAutoRenew: 'Cancel Auto-renew',
  },
  cancelAutoTitle: 'Cancel auto-renew',
  cancelAutoDescription:
    'This will stop your current product from automatically renewing. The product will be removed from your account at the end of this billing cycle.',
  declineProductTitle: 'Decline product?',
  looseAccessDescription:
    'This product will be removed from your account and you will not be charged for it. Deleting this product will also instantly revoke your app access. This cannot be undone.',
  deleteDescription:
    'This will immediately remove this product from your account. You will not be charged for the product. Declining a product cannot be undone.',
  price: 'Price',
  status: 'Status',
  paymentType: 'Payment type',
  amount: 'Remaining',
  available: 'Available',
  expires: 'Expires',
  startsOn: 'Starts on',
  renewsOn: 'Renews on',
  expiresOn: 'Expires on',
  until: 'until',
  paidOn: 'Paid on',
  creditAmount: 'Credit Amount',
  onTime: ' One-time',
  recurring: 'Recurring',
  no: 'No',
};
