export const paymentInfo = {
  headerTitle: 'Payment Info',
  unableToAssign: 'Unable to add payment method',
  firstNameInvalid: 'Please check the first name on the payment method.',
  lastNameInvalid: 'Please check the last name on the payment method.',
  paymentMethodNotAllowed: 'This payment method can’t be used for your membership.',
  cannotSetupPaymentMethod: 'Unable to set up payment method',
  canNotSetCardOnFile: 'Unable to use this card for one-time purchases',
  canNotDelete: 'Unable to delete payment method',
  convertFailTitle: 'Unable to create your membership',
  convertFail: 'Your membership could not be created. Please contact your club for assistance.',
};
