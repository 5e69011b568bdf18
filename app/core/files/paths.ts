export const filePaths = {
  upload: '/file/upload',
  getUrl: '/file/getUrl',
  getProfileImage: '/file/getProfileImage',
  getVideoUploadUrl: '/file/getVideoUploadUrl',
  finishVideoUpload: '/file/finishVideoUpload',
  getVoiceMessageUploadUrl: '/file/getVoiceMessageUploadUrl',
  finishVoiceMessageUpload: '/file/finishVoiceMessageUpload',
  finishVoiceMessageMassUpload: '/file/finishVoiceMessageMassUpload',
  delete: '/file/delete',
} as const;
