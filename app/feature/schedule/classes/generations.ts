import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { classFilterActions, xolClassFilterActions } from '@/feature/schedule/classes/filter/actions';
import { CLASSIC_DAYS, REDESIGNED_DAYS } from '@/feature/schedule/classes/filter/ranges';
import { classFilters, xolClassFilters } from '@/feature/schedule/classes/filter/selectors';
import { FindAClass, xolFindAClass } from '@/feature/schedule/classes/selectors';

/**
 * Everything that differs between the classic and the redesigned look. Each epic is written once and created for both: `const
 * refreshEpic = ({ actions, select }: Generation): Epic => …`.
 */
export const classic = {
  actions: classActions,
  select: FindAClass,
  filterActions: classFilterActions,
  filters: classFilters,
  /** The initial number of days in the search. */
  days: CLASSIC_DAYS as number,
  routes: {
    finder: RouteNames.FindAClass as RouteName,
    details: RouteNames.AvailableClassDetails as 'AvailableClassDetails' | 'AvailableClassDetailsReimagine',
    terms: RouteNames.ClassBookingTAC as 'ClassBookingTAC' | 'ClassBookingTACReimagine',
  },
  transition: undefined as { type: 'slideVertical' } | undefined,
};

export type Generation = typeof classic;

export const redesigned: Generation = {
  actions: xolClassActions,
  select: xolFindAClass,
  filterActions: xolClassFilterActions,
  filters: xolClassFilters,
  days: REDESIGNED_DAYS,
  routes: {
    finder: RouteNames.FindAClassReimagine,
    details: RouteNames.AvailableClassDetailsReimagine,
    terms: RouteNames.ClassBookingTACReimagine,
  },
  transition: { type: 'slideVertical' },
};
