export const exerciseImages = {
  uploading: require('@/assets/made/exercises/uploading.png'),
  uploadFailed: require('@/assets/made/exercises/uploadFailed.png'),
  sort: require('@/assets/made/exercises/sort.png'),
  filter: require('@/assets/made/exercises/filter.png'),
  removeFilter: require('@/assets/made/exercises/removeFilter.png'),
  takeVideo: require('@/assets/made/exercises/takeVideo.png'),
  pickVideo: require('@/assets/made/exercises/pickVideo.png'),
  blank: require('@/assets/made/exercises/blank.png'),
  close: require('@/assets/made/exercises/close.png'),
};

/** The icons of selectable rows. */
export const exerciseItemImages = {
  selected: require('@/assets/made/exerciseItem/selected.png'),
  nonSelected: require('@/assets/made/exerciseItem/nonSelected.png'),
  nonSelectedDot: require('@/assets/made/exerciseItem/nonSelectedDot.png'),
  checkMark: require('@/assets/made/exerciseItem/checkMark.png'),
  checked: require('@/assets/made/exerciseItem/checked.png'),
};
