/**
 * Titles for the button that adds something to Apple Wallet, and for when that is unavailable.
 */
export const addToWalletButton = {
  iosButtonTitle: 'Add to Apple Wallet',
  iosButtonUnavailableTitle: 'Add to wallet functionality is temporarily unavailable',
};
