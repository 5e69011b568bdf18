import type { RootState } from '@/core/store/state';

/** The current local day, "YYYY-MM-DD". A component that uses it renders again when the next day begins. */
export const getToday = ({ today }: RootState) => today;
