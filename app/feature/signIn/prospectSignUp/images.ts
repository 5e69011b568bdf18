/**
 * Maps names to two bundled location pictures, using literal paths the bundler can resolve.
 */
export const prospectSignUpImages = {
  location: require('@/assets/made/prospectSignUp/location.png'),
  locationReImagine: require('@/assets/made/prospectSignUp/locationReImagine.png'),
};
