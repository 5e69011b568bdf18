export const guide = {
  dashboardProfileImage: {
    text: 'Profile, account, and settings are now located in top left menu. Tap your photo anytime to access',
    buttonLabel: 'Got it!',
  },
};
