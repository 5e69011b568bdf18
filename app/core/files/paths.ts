export const filePaths = {
  upload: '/file/upload',
  getUrl: '/file/getUrl',
  getProfileImage: '/file/getProfileImage',
} as const;
