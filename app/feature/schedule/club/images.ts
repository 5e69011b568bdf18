/** Components set the tint colour of all icons. */
export const clubImages = {
  heart: require('@/assets/made/clubs/heart.png'),
  heartFilled: require('@/assets/made/clubs/heartFilled.png'),
  directions: require('@/assets/made/clubs/directions.png'),
  myPosition: require('@/assets/made/clubs/myPosition.png'),
  homeClub: require('@/assets/made/clubs/homeClub.png'),
  marker: require('@/assets/made/clubs/marker.png'),
};
