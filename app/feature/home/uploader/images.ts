export const uploaderImages = {
  cancel: require('@/assets/made/uploader/ic_canceldown.png'),
  failed: require('@/assets/made/uploader/ic_msgfailed.png'),
};
