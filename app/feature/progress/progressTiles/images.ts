/** On the button that arranges the tiles, in each look. */
export const progressImages = {
  settings: require('@/assets/made/clientDashboard/settings.png'),
};
