export const feedbackBanner = {
  preLink: 'Give us your ',
  link: 'feedback',
  afterLink: ' on',
};
