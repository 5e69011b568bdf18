import { mergeMap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import { type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classBookingChanged } from '@/feature/schedule/classes/actions';
import { classic, redesigned } from '@/feature/schedule/classes/generations';

const details: RouteName[] = [classic.routes.details, redesigned.routes.details];

/** Tells whether the current screen shows the details of this class, in the classic or the redesigned version. */
export const isInFront = (
  externalID: string | undefined,
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
) =>
  details.includes(selectors.currentScreenName() as RouteName) &&
  String(selectors.currentScreenParams()?.eventID) === externalID;

/**
 * Closes the details after a booking or cancellation, if the user hasn't left them. Reloads the calendar and all loaded lists.
 * Other details screens reload when they come to the front.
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
          // Reload the class, so that its details are up to date when the user opens it again.
          ...(item ? [actions.getClassByID(item.externalID, item.externalApplicationID)] : []),
          ...(select.upcomingClasses(state) ? [actions.fetchUpcomingClassesAction()] : []),
          ...(select.infiniteScroll(state).startDate ? [actions.refreshClassesAction()] : []),
        ];
      });
      return [...closing, refreshCalendar(), ...reloading];
    }),
  );
