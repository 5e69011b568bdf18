export const paymentInfoImages = { bank: require('@/assets/made/paymentInfo/eft.png') };

const classic = {
  americanExpress: require('@/assets/made/paymentCard/ic_amex.png'),
  visa: require('@/assets/made/paymentCard/ic_visa.png'),
  mastercard: require('@/assets/made/paymentCard/ic_mastercard.png'),
  discover: require('@/assets/made/paymentCard/ic_discover.png'),
  generic: require('@/assets/made/paymentCard/ic_generic.png'),
};
const redesigned: typeof classic = {
  americanExpress: require('@/assets/made/paymentCardReimagine/ic_amex.png'),
  visa: require('@/assets/made/paymentCardReimagine/ic_visa.png'),
  mastercard: require('@/assets/made/paymentCardReimagine/ic_mastercard.png'),
  discover: require('@/assets/made/paymentCardReimagine/ic_discover.png'),
  generic: require('@/assets/made/paymentCardReimagine/ic_generic.png'),
};
const paymentCardImages = { classic, redesigned };

const brands: Record<string, keyof typeof classic | undefined> = {
  Visa: 'visa',
  'American Express': 'americanExpress',
  MasterCard: 'mastercard',
  'Master Card': 'mastercard',
  Discover: 'discover',
};

/** `type` is the brand name of a stored card. The pay page has other names, such as "visacredit". */
export const getCardIcon = (type = '', isRedesigned = false) =>
  paymentCardImages[isRedesigned ? 'redesigned' : 'classic'][brands[type] ?? 'generic'];
