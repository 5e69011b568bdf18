/**
 * Loads the icons with literal paths, because Metro can't bundle an image whose path is computed.
 */
export const guideImages = {
  swipeLeft: require('@/assets/made/guide/swipe-left.png'),
  swipeRight: require('@/assets/made/guide/swipe-right.png'),
  swipeUpDown: require('@/assets/made/guide/swipe-up-down.png'),
  press: require('@/assets/made/guide/press.png'),
  info: require('@/assets/made/guide/info.png'),
};
