/** The icon of the button for arranging tiles, in both looks. */
export const progressImages = {
  settings: require('@/assets/made/clientDashboard/settings.png'),
};
