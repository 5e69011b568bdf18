export const havingTroubleButton = {
  callSupport: 'Call support',
  emailSupport: 'Email support',
  cancel: 'Cancel',
  help: 'Help',
  havingTrouble: 'Having trouble logging in?',
  emailSubject: (appName: string) => `${appName} I am having trouble logging-in`,
  emailBody: 'I cannot access my account',
};
