export const sliderImages = {
  sliderThumb: require('@/assets/made/slider/Oval.png'),
  sliderTrack: require('@/assets/made/slider/track.png'),
};
