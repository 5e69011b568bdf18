import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import type { TextPart } from './types';

export const loginScreen = {
  title: 'Sign In',
  emailHint: 'Email',
  passwordHint: 'Password',
  chooseBusiness: 'Choose your business',
  changeBusiness: 'Change',
  signInButton: 'SIGN IN',
  fieldMissing: 'Please enter your email address and your password.',
  agree: 'Agree',
  disagree: 'Disagree',
  forgotPasswordButton: 'Forgot password?',
  signUp: {
    isCoach: 'Are you a coach?',
    signUpText: `Grow your business with ${build.appName}.`,
    buttonText: 'SIGN UP',
  },
  tosMessages: [
    'By signing in, you agree to the terms of service for ',
    { id: 'tosClients', text: 'clients', link: appConstants.tosClientsLink },
    ' or for ',
    { id: 'tosTrainers', text: 'trainers', link: appConstants.tosTrainersLink },
    ' and to the ',
    { id: 'privacy', text: 'Privacy Policy', link: appConstants.privacyLink },
    '.',
  ] satisfies TextPart[],
};
