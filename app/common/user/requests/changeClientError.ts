/** What to tell when a client could not be changed. A regular trainer may change only their own clients. */
export const getChangeClientErrorText = (isRegularTrainer: boolean) => ({
  title: 'Failed to change client',
  message: isRegularTrainer ? 'No privilege to manage user' : 'Please try again later',
});
