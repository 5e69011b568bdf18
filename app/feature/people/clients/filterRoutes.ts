import { RouteNames } from '@/common/navigation/routeNames';
import type { FilterRow } from '@/feature/people/clients/selectors/filterModel';
import { FILTERBYTYPE } from '@/feature/people/clients/types/clientList';

/** The screen that opens after a press on a row of the filter list. */
export const filterRoutes: Record<FilterRow['type'], keyof typeof RouteNames> = {
  [FILTERBYTYPE.LOCATION]: RouteNames.LocationFilter,
  [FILTERBYTYPE.TRAINER]: RouteNames.TrainerFilter,
  [FILTERBYTYPE.TAG]: RouteNames.TagFilter,
  [FILTERBYTYPE.GROUP]: RouteNames.GroupFilter,
  [FILTERBYTYPE.PROGRAM]: RouteNames.ProgramFilter,
  [FILTERBYTYPE.PURCHASE]: RouteNames.PurchaseFilter,
  [FILTERBYTYPE.ROLE]: RouteNames.RoleFilter,
  [FILTERBYTYPE.CHALLENGE]: RouteNames.ChallengeFilter,
  [FILTERBYTYPE.ADDFILTER]: RouteNames.AddFilter,
};
