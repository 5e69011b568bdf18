export const starRatingImages = {
  starEmpty: require('@/assets/made/starRating/star.png'),
  starFilled: require('@/assets/made/starRating/starFilled.png'),
  test: require('@/assets/made/starRating/upTriangle.png'),
};
