export const storeProductPaths = {
  getPlanList: '/store/getPlanList',
  getCouponList: '/store/getCouponList',
} as const;
