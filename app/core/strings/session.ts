/**
 * Labels the switch between trainer and client, with an error for each direction.
 */
export const session = {
  errorSwitchClient: "Can't switch to client. Please check your internet connection",
  errorSwitchTrainer: "Can't switch to trainer. Please check your internet connection",
  trainer: 'Trainer',
  client: 'Client',
  openProfile: 'Profile',
  openMessages: 'Messages',
  closeClient: 'Close client',
};
