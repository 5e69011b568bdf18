import type { RootState } from '@/core/store/state';
import type { StatsCategory } from '@/feature/progress/accomplishments/types';

export const getAccomplishmentCategoryStats =
  (category: StatsCategory) =>
  ({ accomplishmentStats }: RootState) =>
    accomplishmentStats[category];
