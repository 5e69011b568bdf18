import type { RootState } from '@/core/store/state';

export const isSendingOffer = ({ productReducer }: RootState) => productReducer.inProgress;
