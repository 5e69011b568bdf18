export const filePaths = {
  upload: '/file/upload',
  getUrl: '/file/getUrl',
  getProfileImage: '/file/getProfileImage',
  getVideoUploadUrl: '/file/getVideoUploadUrl',
  finishVideoUpload: '/file/finishVideoUpload',
  delete: '/file/delete',
} as const;
