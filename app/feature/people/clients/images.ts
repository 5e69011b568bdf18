/** The images of the client list and of its filters, by filter. */
export const clientImages = {
  seen: require('@/assets/made/clients/seen.png'),
  alert: require('@/assets/made/clients/alert.png'),
  addFilter: require('@/assets/made/clients/addFilter.png'),
  challengeID: require('@/assets/made/clients/challengeID.png'),
  group: require('@/assets/made/clients/group.png'),
  location: require('@/assets/made/clients/location.png'),
  program: require('@/assets/made/clients/program.png'),
  purchase: require('@/assets/made/clients/purchase.png'),
  role: require('@/assets/made/clients/role.png'),
  sharedProgram: require('@/assets/made/clients/sharedProgram.png'),
  tag: require('@/assets/made/clients/tag.png'),
  trainer: require('@/assets/made/clients/trainer.png'),
};
