export const accomplishmentPaths = {
  getList: '/accomplishment/getList',
  getStatsList: '/accomplishment/getStatsList',
} as const;
