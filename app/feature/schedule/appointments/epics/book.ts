import { catchError, mergeMap, type Observable } from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { isMaybeApplied, nameLeftForm } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import { NOT_CONFIRMED } from '@/feature/schedule/appointments/availability';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { errorUnableToBookAppointment, errorUnableToBookGeneralMessage } = strings.appt;

export const explainRefusal = (failure: unknown) =>
  showInfo(errorUnableToBookAppointment, getErrorResponseData(failure)?.message || errorUnableToBookGeneralMessage);

/** The error code that a page shows for a failed request. 0 if there was no response. */
export const codeOf = (failure: unknown) =>
  isMaybeApplied(failure) ? NOT_CONFIRMED : (getErrorResponseData(failure)?.code ?? 0);

type Steps = {
  /** The start of the appointment, in UTC. */
  time: string;
  /** Shows on the page that the booking is being sent. */
  loading: Action;
  /** Shows on the page that the booking has failed. */
  failed: (failure: unknown) => Action;
  /** Closes the page after the booking. */
  close: Action[];
  /** Reloads other data that the booking has changed. */
  reload?: () => Action[];
  explain?: (failure: unknown) => Action;
};

type ScreenSteps = Pick<Steps, 'loading' | 'failed' | 'explain'> & {
  /** Returns the actions after a successful booking. They show a confirmation and close the screen. */
  done: () => Action[];
  /**
   * Reloads the data that the booking has changed. Also used after a failure, since the server may have booked without a
   * response.
   */
  reload: Action[];
};

/** Books from a separate screen, which stays open until the response. */
export const bookOnScreen = (
  request: Observable<unknown>,
  { loading, failed, done, reload, explain = explainRefusal }: ScreenSteps,
): Observable<Action> =>
  request.pipe(
    mergeMap((): Action[] => [...done(), ...reload]),
    answerFailure((failure) => [explain(failure), failed(failure), ...reload]),
    startWithEndWith<Action>(loading),
    ifConnected,
  );

/**
 * Books from the add menu, or moves a booking. If the user has left the page before the response, their current page stays as
 * it is.
 */
export const book = (
  request: Observable<unknown>,
  { getState }: StoreHandle,
  { time, loading, failed, close, reload = () => [], explain = explainRefusal }: Steps,
): Observable<Action> => {
  const page = shownPage(getState());
  const hasLeft = () => page !== undefined && !getState().menu.menuStack.includes(page);
  const onPage = (...actions: Action[]) => (hasLeft() ? [] : actions);
  return request.pipe(
    mergeMap((): Action[] => [...onPage(...close), ...reload(), refreshCalendar()]),
    // The user may have opened another booking since, so the message names the time of the failed one.
    catchError((failure) => {
      throw hasLeft() ? nameLeftForm(failure, getFormatDateTime(time, true)) : failure;
    }),
    // The server may have booked without a response, so the calendar is reloaded.
    answerFailure((failure) => [explain(failure), ...onPage(failed(failure)), refreshCalendar()]),
    startWithEndWith<Action>(loading),
    ifConnected,
  );
};
