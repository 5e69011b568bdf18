export const paymentInfoPaths = { getPlanList: 'store/getPlanList' } as const;
