export const photoPaths = {
  getPhotoListByDate: 'photos/getPhotoListByDate',
  getThumbnailsByDate: 'photos/getThumbnailsByDate',
  delete: 'photos/delete',
  move: 'photos/move',
} as const;
