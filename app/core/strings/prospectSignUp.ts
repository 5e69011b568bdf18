/*
 * Holds the texts that take a guest from sign-up to a confirmed account: the form, the choice of a
 * club, the email check and the success screen. Errors are split into titles and messages under
 * matching keys. Texts that name a club, a company or an email address are functions, and the
 * consent to the terms is a list of parts so that one of them can be a link.
 */
import { appConstants } from '@/core/server/constants';
import type { TextPart } from './types';

/**
 * The keys of errors.titles and errors.messages don't match completely: signUpFailed has a title
 * but no message, and inAppExperienceDisabled has a message but no title. Code that looks up both
 * by one key must handle the gap.
 */
export const prospectSignUp = {
  // The line break separates the question from the invitation below it.
  signUpText: (clubName: string) => `New to ${clubName}?\nCreate your app account and get started.`,
  signUpButton: 'GUEST SIGN UP',
  continue: 'CONTINUE',
  deleteProspectAlert: {
    title: 'Delete account?',
    message: 'Sorry to see you leave. Are you sure you want to delete your account?',
  },
  logInButton: 'SIGN IN',
  forgotPasswordButton: 'Forgot Password/Resend Invite',
  alreadyHaveAccount: 'Already have an account?',
  trialEndedMessage: 'Please contact your club to become a member.',
  ok: 'OK',
  errors: {
    titles: {
      emailValidation: 'Invalid email address.',
      signUpFailed: 'Sign-up failed',
      noAppAccess: 'No App Access',
      guestPassExpired: 'Guest pass expired',
      noEmailDuplicates: 'Email in use',
      notActive: 'Member not active',
      trialEnded: 'Your trial period is Over',
    },
    messages: {
      emailValidation: 'Please make sure the email address you entered is correct.',
      noAppAccess: 'Sorry, app access is not available for your membership type. Please see the club.',
      guestPassExpired: 'Your guest membership has ended.',
      noEmailDuplicates: 'This email is already being used.',
      notActive: 'Sorry, you can not access guest pass. Your email is already registered and inactive.',
      trialEnded: 'Please contact your club to purchase a membership.',
      inAppExperienceDisabled:
        'It looks like you’re currently on a trial pass, which doesn’t include access to the mobile app.',
    },
  },
  confirmEmailTitle: 'Confirm your email',
  // The address gets a line of its own, so that a long one doesn't break up the sentence around
  // it.
  confirmEmailText: (email: string) =>
    `You will receive an email to\n${email}\nPlease confirm your email address to proceed with registration.`,
  setUpDetails: {
    title: 'Let’s fill out your basic info',
    termsAndConditionsText: [
      'I have read and agree to the ',
      { id: 'termsAndConditions', text: 'Terms and conditions', link: appConstants.privacyLink },
      '.',
    ] satisfies TextPart[],
    // Names the company twice, as the caller and as the source of the offers. The guest agrees to
    // this wording, so both places must show the same name.
    callsAndMessagesAgreementText: (companyName: string) =>
      `By checking this box, you agree that ${companyName} may deliver, or have delivered on its behalf, calls, telemarketing calls, SMS and text messages, voicemail and similar messages to the telephone number you gave above, also through automated dialing systems and with artificial or prerecorded voices, about your account and about offers from ${companyName}. Your consent is not a condition of buying any goods or services. You confirm that the contact details you gave are accurate. You can opt out at any time. Message and data rates may apply, and message frequency varies. Reply HELP for help or STOP to cancel text messages.`,
    hints: {
      password: 'Min 8 max 20',
    },
  },
  findClub: {
    title: 'Select your preferred club',
    descriptionHint: 'Detailed information about your preferred club will be displayed in the app.',
    searchFieldPlaceholder: 'Search by postal code or club name',
  },
  successRegistry: {
    title: 'You are all set!',
    description: "All that's left is for you to go and have an amazing workout!",
    button: 'GET STARTED',
  },
  checkEmailBox: {
    title: 'Thanks for signing up for your guest pass!',
    text: "To get started, check your email for instructions on accessing the app. If you don't see our email soon, please peek in your spam or junk folder. If it's still missing, reach out the club for more help.",
    close: 'Close',
  },
};
