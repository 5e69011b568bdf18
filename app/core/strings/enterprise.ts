export const enterprise = {
  harbrook: {
    loginScreen: {
      memberHint: 'Member email',
      trainerHint: 'Employee email',
      signIn: 'SIGN IN',
    },
  },
};
