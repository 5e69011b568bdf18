export const images = {
  calendar: require('@/assets/made/loginSequence/icCalendar.png'),
  play: require('@/assets/made/loginSequence/icPlay.png'),
  phone: require('@/assets/made/loginSequence/iphone.png'),
  profilePictureMale: require('@/assets/made/loginSequence/profilePictureMale.png'),
  profilePictureFemale: require('@/assets/made/loginSequence/profilePictureFemale.png'),
};
