export const digitalPasses = {
  alertTitle: 'Could Not Add Card',
  alertSubtitle: 'Try again later, or contact your card issuer for more information',
  alertLater: 'Add a Card Later',
  alertHelp: 'Help',
  alertRetry: 'Try Again',
};
