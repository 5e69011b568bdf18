/** The apps in which a trainer can share their referral code. */
export const shareImages = {
  messenger: require('@/assets/made/earnFreeMonths/messenger.png'),
  facebook: require('@/assets/made/earnFreeMonths/facebook.png'),
  twitter: require('@/assets/made/earnFreeMonths/twitter.png'),
  whatsapp: require('@/assets/made/earnFreeMonths/whatsapp.png'),
  sms: require('@/assets/made/earnFreeMonths/sms.png'),
  mailto: require('@/assets/made/earnFreeMonths/mailto.png'),
  copy: require('@/assets/made/earnFreeMonths/copy.png'),
};
export type ShareTarget = keyof typeof shareImages;
