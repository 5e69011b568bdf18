import type { RootState } from '@/core/store/state';

/** Can the business be paid online? */
export const isPaymentEnabled = ({ paymentInfo }: RootState) => paymentInfo.paymentStatus === 'enabled';
