export const digitalPasses = {
  accessCard: 'ACCESS CARD',
  noBarcode: 'Your club hasn’t given you a barcode yet.',
  alertTitle: 'Could Not Add Card',
  alertSubtitle: 'Try again later, or contact your card issuer for more information',
  alertLater: 'Add a Card Later',
  alertHelp: 'Help',
  alertRetry: 'Try Again',
};
