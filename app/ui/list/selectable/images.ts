/** The icons for the state of an upload. */
export const uploadStatusImages = {
  uploading: require('@/assets/made/upload/ic_uploading.png'),
  failed: require('@/assets/made/upload/ic_failed.png'),
};

export const listButtonImages = {
  ...uploadStatusImages,
  options: require('@/assets/made/listButton/ic_options.png'),
  checkMark: require('@/assets/made/listButton/checkMark.png'),
};
