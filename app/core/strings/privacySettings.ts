/** The policies that members accept before they buy a subscription. */
export const privacySettings = {
  privacyPolicy: 'Privacy Policy',
  privacySettings: 'Privacy Settings',
  privacySettingsTileTitle: 'Review Our Policies',
  privacySettingsDescription: 'Please agree to each of the below\nsections before moving forward',
  termsAndConditions: 'Terms & Conditions',
  autoRenew: 'Auto Renew',
  autoRenewRecurring:
    'I have read, understood and agree to the terms in the recurring service. I acknowledge and agree that my subscription will automatically renew until I cancel in accordance with the membership agreement.',
  autoRenewToTerm:
    'I acknowledge and agree that my membership will automatically renew to a term equal in length to the preceding term until I cancel in accordance with the membership contract.',
  autoRenewToOpen: (frequency: string) =>
    `I acknowledge and agree that my membership will automatically renew ${frequency} until I cancel in accordance with the membership contract (unless the membership contract provides for a shorter renewal period)`,
  autoRenewDescription:
    'You can cancel anytime in the club or in the mobile app by tapping your profile > Membership > Three Dot Menu > Cancel Membership',
  autoRenewDescriptionRecurringService:
    'You can cancel anytime in the club or in the mobile app by tapping your profile> Recurring Services > Cancel Recurring Service',
  footerTitleTermsConditions: 'Yes! I agree to Terms and Conditions',
  footerTitleAutoRenew: 'Yes! I agree to Auto Renew',
  footerTitleMarketingPreferences: 'Yes! I agree to Marketing Preferences',
  confirm: 'CONFIRM',
  view: 'View',
  marketingPreferences: 'Marketing Preferences',
  // The club name is used twice: as the party that may contact the member and as the source of the
  // offers. Pass the full name, since nothing else in the text says who gets the consent. The
  // member agrees to this exact wording, including the HELP and STOP replies, so an edit changes
  // what is agreed to.
  marketingPreferencesTerms: (club: string) =>
    `By checking this box, I agree that ${club} may deliver, or cause to be delivered, to the telephone number given in my membership application and contract, calls, telemarketing calls, text messages, voicemail and similar communications using automated systems and technology (including automatic telephone dialing systems) and artificial or prerecorded voice messages, about my account and about offers from ${club}. I understand that my consent is not required as a condition of buying any goods or services, and that the contact information I have given is accurate. I may opt out at any time. Message and data rates may apply, and message frequency varies. For text messages, reply HELP for help and STOP to cancel.`,
};
