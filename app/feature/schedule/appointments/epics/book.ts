import { mergeMap, type Observable } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const { errorUnableToBookAppointment, errorUnableToBookGeneralMessage } = strings.appt;

export const explainRefusal = (failure: unknown) =>
  showInfo(errorUnableToBookAppointment, getErrorResponseData(failure)?.message || errorUnableToBookGeneralMessage);

type Steps = {
  /** Shows on the page that the booking is under way, */
  loading: Action;
  /** that it has failed, */
  failed: (failure: unknown) => Action;
  /** and closes the page when it is done. */
  close: Action[];
  /** Loads what else the booking has changed. */
  reload?: Action[];
  explain?: (failure: unknown) => Action;
};

/** Books, or moves a booking. Whoever has left the page by then stays undisturbed where they are now. */
export const book = (
  request: Observable<unknown>,
  { getState }: StoreHandle,
  { loading, failed, close, reload = [], explain = explainRefusal }: Steps,
): Observable<Action> => {
  const page = shownPage(getState());
  const hasLeft = () => page !== undefined && !getState().menu.menuStack.includes(page);
  const onPage = (...actions: Action[]) => (hasLeft() ? [] : actions);
  return request.pipe(
    mergeMap((): Action[] => [...onPage(...close), ...reload, refreshCalendar()]),
    answerFailure((failure) => [explain(failure), ...onPage(failed(failure))]),
    startWithEndWith<Action>(loading),
  );
};
