/**
 * Names the bundled pictures that confirm a completed conversion.
 */
export const convertProspectImages = {
  convertConfirm: require('@/assets/made/convertProspect/convertCompleted.png'),
  confirmationBg: require('@/assets/made/convertProspect/confirmationBg.png'),
};
