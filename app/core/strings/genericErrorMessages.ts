export const genericErrorMessages = {
  contactClub: 'Something went wrong. Please contact the club.',
};
