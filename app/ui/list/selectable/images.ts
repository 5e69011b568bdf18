/** The icons of an upload that is running or has failed. */
export const uploadStatusImages = {
  uploading: require('@/assets/made/upload/ic_uploading.png'),
  failed: require('@/assets/made/upload/ic_failed.png'),
};

export const listButtonImages = {
  ...uploadStatusImages,
  options: require('@/assets/made/listButton/ic_options.png'),
  checkMark: require('@/assets/made/listButton/checkMark.png'),
};
