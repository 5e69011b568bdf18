export const digitalPasses = {
  accessCard: 'ACCESS CARD',
  pay: 'PAY',
  payNow: 'PAY NOW',
  membershipOverdue: 'Membership overdue',
  membershipFrozen: (end?: string) => (end ? `Membership frozen until ${end}` : 'Membership frozen'),
  addToAppleWallet: 'ADD TO APPLE WALLET',
  remainingTime: 'Remaining time',
  updatedTime: 'QR CODE WILL BE UPDATED IN',
  updating: 'Updating...',
  /** The name of the device type in a watch's QR code. The club's scanner reads it, so it must not change. */
  watch: 'watch',
  /** The name of the device type in a phone's QR code. The club's scanner reads it, so it must not change. */
  mobile: 'mobile',
  agreement: 'Agreement#:',
  noBarcode: 'Your club hasn’t given you a barcode yet.',
  alreadyAdded: 'This card is already in your wallet.',
  alertTitle: 'Could Not Add Card',
  alertSubtitle: 'Try again later, or contact your card issuer for more information',
  alertLater: 'Add a Card Later',
  alertHelp: 'Help',
  alertRetry: 'Try Again',
};
