import { mergeMap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import { type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classBookingChanged } from '@/feature/schedule/classes/actions';
import { classic, redesigned } from '@/feature/schedule/classes/generations';

const details: RouteName[] = [classic.routes.details, redesigned.routes.details];

/** Are the details of this class what the member looks at, in either look? */
export const isInFront = (
  externalID: string | undefined,
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
) =>
  details.includes(selectors.currentScreenName() as RouteName) &&
  String(selectors.currentScreenParams()?.eventID) === externalID;

/**
 * The details from which a class was booked or given up close, and nothing else does: the member may have gone on. The lists
 * that have been loaded are loaded anew; other details do so when they come to the front.
 */
export const followBookings: Epic = (stream, { getState }, services) =>
  stream.pipe(
    ofType(classBookingChanged),
    mergeMap(({ payload: { externalID } }) => {
      const state = getState();
      const closing = isInFront(externalID, services) ? [navigateBack()] : [];
      const reloading = [classic, redesigned].flatMap(({ actions, select }) => {
        const item = externalID ? select.getById(state, externalID) : undefined;
        return [
          // Whoever opens it again isn't offered the same.
          ...(item ? [actions.getClassByID(item.externalID, item.externalApplicationID)] : []),
          ...(select.upcomingClasses(state) ? [actions.fetchUpcomingClassesAction()] : []),
          ...(select.infiniteScroll(state).startDate ? [actions.refreshClassesAction()] : []),
        ];
      });
      return [...closing, refreshCalendar(), ...reloading];
    }),
  );
