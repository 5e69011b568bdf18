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

/** Why a page's request has failed; 0 when no answer came. */
export const codeOf = (failure: unknown) =>
  isMaybeApplied(failure) ? NOT_CONFIRMED : (getErrorResponseData(failure)?.code ?? 0);

type Steps = {
  /** When the appointment would begin, in UTC. */
  time: string;
  /** Shows on the page that the booking is under way, */
  loading: Action;
  /** that it has failed, */
  failed: (failure: unknown) => Action;
  /** and closes the page when it is done. */
  close: Action[];
  /** Loads what else the booking has changed. */
  reload?: () => Action[];
  explain?: (failure: unknown) => Action;
};

type ScreenSteps = Pick<Steps, 'loading' | 'failed' | 'explain'> & {
  /** Tells of it, and leaves the screen. */
  done: () => Action[];
  /** Loads what the booking has changed. This is done after a failure, too: it may have been booked although no answer came. */
  reload: Action[];
};

/** Books from a screen of its own, which stays until the answer has come. */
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

/** Books from the add menu, or moves a booking. Whoever has left the page by then stays undisturbed where they are now. */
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
    // Perhaps they have booked another time since.
    catchError((failure) => {
      throw hasLeft() ? nameLeftForm(failure, getFormatDateTime(time, true)) : failure;
    }),
    // It may have been booked although no answer came.
    answerFailure((failure) => [explain(failure), ...onPage(failed(failure)), refreshCalendar()]),
    startWithEndWith<Action>(loading),
    ifConnected,
  );
};
