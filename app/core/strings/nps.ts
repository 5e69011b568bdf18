export const nps = {
  title: 'How is your experience with this app so far?',
  notGreat: '0 = Not great',
  amazing: '10 = Amazing!',
  submit: 'SUBMIT',
  alertTitle: 'Help us improve the app!',
  alertSubtitle: 'Vote for a new feature or add a new idea to give as some feedback.',
  alertButtonPrimary: 'Vote or provide feedback',
  alertButtonCancel: 'Not now',
};
