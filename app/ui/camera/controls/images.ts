/**
 * Maps the camera controls' icons to bundled PNGs. Each path is a literal because React Native's
 * bundler resolves an image `require` at build time and can't follow a path put together at
 * runtime.
 */
export const cameraControlsImages = {
  rotate: require('@/assets/made/cameraControls/switch-camera.png'),
  record: require('@/assets/made/cameraControls/icRecord.png'),
  stop: require('@/assets/made/cameraControls/icStop.png'),
  play: require('@/assets/made/cameraControls/icPlay.png'),
  back: require('@/assets/made/cameraControls/icVidback.png'),
  flashOn: require('@/assets/made/cameraControls/ic_flashOn.png'),
  flashOff: require('@/assets/made/cameraControls/ic_flashOff.png'),
  flashAuto: require('@/assets/made/cameraControls/ic_flashAuto.png'),
};
