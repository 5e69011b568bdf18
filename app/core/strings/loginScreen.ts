import { appConstants } from '@/core/server/constants';
import type { TextPart } from './types';

export const loginScreen = {
  title: 'Sign In',
  emailHint: 'Email',
  passwordHint: 'Password',
  chooseBusiness: 'Choose your business',
  changeBusiness: 'Change',
  signInButton: 'SIGN IN',
  agree: 'Agree',
  disagree: 'Disagree',
  forgotPasswordButton: 'Forgot password?',
  signUp: {
    isCoach: 'Are you a coach?',
    signUpText: 'Grow your business with Quillmoor.',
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
