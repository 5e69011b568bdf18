/** The arrows are drawn in their own colours. */
export const exerciseDetailsImages = {
  back: require('@/assets/made/exerciseDetails/back.png'),
  medal: require('@/assets/made/exerciseDetails/medal.png'),
};
