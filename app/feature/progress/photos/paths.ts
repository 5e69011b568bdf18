export const photoPaths = {
  getList: 'photos/getList',
  getPhotoListByDate: 'photos/getPhotoListByDate',
  getImage: 'photos/getImage',
  upload: 'photos/upload',
  delete: 'photos/delete',
  move: 'photos/move',
} as const;
