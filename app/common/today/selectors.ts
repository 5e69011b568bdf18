import type { RootState } from '@/core/store/state';

/** The local day, "YYYY-MM-DD". Who reads it is drawn again when the next one begins. */
export const getToday = ({ today }: RootState) => today;
