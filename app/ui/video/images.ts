export const messengerImages = {
  star: require('@/assets/made/messenger/star.png'),
  outlinedThumbsUp: require('@/assets/made/messenger/outlinedThumbsUp.png'),
  filledThumbsUp: require('@/assets/made/messenger/filledThumbsUp.png'),
  sendMessage: require('@/assets/made/messenger/sendMessage.png'),
  camera: require('@/assets/made/messenger/photo-camera.png'),
  gallery: require('@/assets/made/messenger/gallery.png'),
  attach: require('@/assets/made/messenger/attach.png'),
  mention: require('@/assets/made/messenger/mention.png'),
  everyone: require('@/assets/made/messenger/everyone.png'),
  wod: require('@/assets/made/messenger/wod.png'),
  productShare: require('@/assets/made/messenger/productShare.png'),
  retry: require('@/assets/made/messenger/retry.png'),
  nullProductImage: require('@/assets/made/messenger/nullImage-product.png'),
  download: require('@/assets/made/messenger/download.png'),
  arrowDown: require('@/assets/made/messenger/arrowDown.png'),
  groupVideo: require('@/assets/made/messenger/groupVideo.png'),
  magicWand: require('@/assets/made/messenger/magicWand.png'),
  appointmentShare: require('@/assets/made/messenger/appointmentShare.png'),
  addCircle: require('@/assets/made/messenger/addCircle.png'),
  microphone: require('@/assets/made/messenger/microphone.png'),
  unlocked: require('@/assets/made/messenger/unlocked.png'),
  locked: require('@/assets/made/messenger/locked.png'),
  pointer: require('@/assets/made/messenger/lockPointer.png'),
  trashcan: require('@/assets/made/messenger/delete.png'),
  play: require('@/assets/made/messenger/play.png'),
  pause: require('@/assets/made/messenger/pause.png'),
  stop: require('@/assets/made/messenger/stop.png'),
  repeat: require('@/assets/made/messenger/repeat.png'),
};

export const videoInlineImages = {
  play: require('@/assets/made/videoInline/icPlay.png'),
  youtubePlay: require('@/assets/made/videoInline/playVideo-youTube.png'),
  fullScreen: require('@/assets/made/videoInline/icFullScreen.png'),
  newPlay: messengerImages.play,
};

export const playFullVideoBtnImages = {
  youtubePlay: require('@/assets/made/playFullVideoBtn/yoytube.png'),
  play: require('@/assets/made/playFullVideoBtn/play.png'),
};
