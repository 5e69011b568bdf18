/**
 * Names the tile icons in one place, with literal paths because the bundler resolves each
 * `require` at build time.
 */
export const appOverlayImages = {
  check: require('@/assets/made/appoverlay/checkmark.png'),
  sent: require('@/assets/made/appoverlay/sent.png'),
  calendar: require('@/assets/made/appoverlay/ic_calendarAdd.png'),
  micOn: require('@/assets/made/appoverlay/micOn.png'),
  micOff: require('@/assets/made/appoverlay/micOff.png'),
  error: require('@/assets/made/appoverlay/error.png'),
};
