/** These images have their own colours and get no tint. */
export const exerciseDetailsImages = {
  back: require('@/assets/made/exerciseDetails/back.png'),
  medal: require('@/assets/made/exerciseDetails/medal.png'),
};
