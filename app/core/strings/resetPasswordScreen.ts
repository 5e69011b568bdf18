/**
 * Holds the texts for requesting a reset link. An empty address and a malformed one have their own
 * errors, while other failures share genericError, which doesn't say what went wrong.
 */
export const resetPasswordScreen = {
  title: 'Reset Password',
  description: 'Enter your email address and we’ll send you a link to reset your password.',
  submitButton: 'SEND',
  errorEmptyTitle: 'Email missing',
  errorEmptyText: 'Please enter your email address.',
  errorNotEmailTitle: 'Invalid email address',
  errorNotEmailText: 'Please make sure the email address you entered is correct.',
  successTitle: 'Check your email',
  successText: 'We’ve sent you a link to reset your password.',
  genericError: 'Unable to reset your password. Please check your email address and try again.',
};
