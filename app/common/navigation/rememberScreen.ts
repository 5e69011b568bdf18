import { catchError, filter, NEVER, type Observable, takeUntil } from 'rxjs';
import { isMainTabName, whenClosed$ } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import { nameLeftForm } from '@/core/server/failures';
import type { Services } from '@/core/store/state';

/**
 * Remembers the screen in front and returns a function that says whether it is still in front. Returns false if the screen has
 * been closed and opened again, possibly for another client. With `name`, remembers the screen only if it has that name.
 */
export const rememberScreen = (
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
  name?: RouteName,
) => {
  const key = name === undefined || selectors.currentScreenName() === name ? selectors.currentScreenKey() : undefined;
  return () => key !== undefined && selectors.currentScreenKey() === key;
};

/**
 * An operator for a request whose response opens a screen. Ignores the response if the user has gone on to another screen.
 * Completes when the screen that sent the request is closed, so that a new request can start at once. If no screen was open yet,
 * during the start of the app, the response is always used.
 */
export const untilScreenLeft = (services: Pick<Services, 'NavigationService'>) => {
  const { currentScreenKey } = services.NavigationService.selectors;
  const screen = currentScreenKey();
  const isClosed$ = screen === undefined || isMainTabName(screen) ? NEVER : whenClosed$(screen);
  return <Answer>(answer$: Observable<Answer>) =>
    answer$.pipe(
      filter(() => screen === undefined || currentScreenKey() === screen),
      takeUntil(isClosed$),
    );
};

/**
 * An operator for a request that can fail. If the user has left the screen by then, the error message begins with `subject`,
 * which says what the request was for.
 */
export const addSubjectOnceLeft = (subject: string | undefined, services: Pick<Services, 'NavigationService'>) => {
  const isThere = rememberScreen(services);
  return <Answer>(answer$: Observable<Answer>) =>
    answer$.pipe(
      catchError((failure) => {
        throw isThere() ? failure : nameLeftForm(failure, subject);
      }),
    );
};
