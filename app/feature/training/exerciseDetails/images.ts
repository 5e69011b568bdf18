/** The arrows are drawn in their own colours. */
export const exerciseDetailsImages = {
  back: require('@/assets/made/exerciseDetails/back.png'),
  backWithShadow: require('@/assets/made/exerciseDetails/backWithShadow.png'),
  medal: require('@/assets/made/exerciseDetails/medal.png'),
};
