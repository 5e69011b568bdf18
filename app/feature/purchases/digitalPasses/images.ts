export const digitalPassImages = {
  appleWallet: require('@/assets/made/digitalPasses/appleWallet.png'),
  gPayBtn: require('@/assets/made/digitalPasses/gPayBtn.png'),
};
