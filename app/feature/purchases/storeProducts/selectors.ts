import type { RootState } from '@/core/store/state';

export const isSendingOffer = ({ productReducer }: RootState) => productReducer.inProgress;
export const getProducts = ({ productReducer }: RootState) => productReducer.plans;
export const isPlanListLoading = ({ productReducer }: RootState) => productReducer.isPlanListLoading;
export const getCoupons = ({ productReducer }: RootState) => productReducer.coupons;
export const isCouponListLoading = ({ productReducer }: RootState) => productReducer.isCouponListLoading;
