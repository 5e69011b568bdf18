export const commentPaths = {
  add: '/comment/add',
  getList: '/comment/getList',
  addReaction: '/comment/addReaction',
  deleteReaction: '/comment/deleteReaction',
};
