/**
 * Holds the texts shown while the app upgrades itself.
 */
export const upgradingScreen = {
  title: 'Upgrading your app',
  description: 'Please keep the app open. This will only take a moment.',
};
