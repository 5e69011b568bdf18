import { catchError, filter, NEVER, type Observable, takeUntil } from 'rxjs';
import { isMainTabName, whenClosed$ } from '@/common/navigation/navigationService';
import type { RouteName } from '@/common/navigation/routeNames';
import { nameLeftForm } from '@/core/server/failures';
import type { Services } from '@/core/store/state';

/**
 * Remembers the screen in front, and tells later whether it still is. One that has been opened anew meanwhile is another one: it
 * may be for the next client. With a name only that screen is meant.
 */
export const rememberScreen = (
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
  name?: RouteName,
) => {
  const key = name === undefined || selectors.currentScreenName() === name ? selectors.currentScreenKey() : undefined;
  return () => key !== undefined && selectors.currentScreenKey() === key;
};

/**
 * For an answer that opens a screen: whoever has gone on to another one meanwhile isn't called away from it. Once they have closed
 * the one on which they asked, nothing waits for the answer any more: they may ask again at once. What is asked for while the app
 * still starts opens anyway.
 */
export const whileThere = (services: Pick<Services, 'NavigationService'>) => {
  const { currentScreenKey } = services.NavigationService.selectors;
  const screen = currentScreenKey();
  const isClosed$ = screen === undefined || isMainTabName(screen) ? NEVER : whenClosed$(screen);
  return <Answer>(answer$: Observable<Answer>) =>
    answer$.pipe(
      filter(() => screen === undefined || currentScreenKey() === screen),
      takeUntil(isClosed$),
    );
};

/** For an answer that may refuse: whoever has gone on to another screen meanwhile reads what it is about. */
export const nameOnceLeft = (subject: string | undefined, services: Pick<Services, 'NavigationService'>) => {
  const isThere = rememberScreen(services);
  return <Answer>(answer$: Observable<Answer>) =>
    answer$.pipe(
      catchError((failure) => {
        throw isThere() ? failure : nameLeftForm(failure, subject);
      }),
    );
};
