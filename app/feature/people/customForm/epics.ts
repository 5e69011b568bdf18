import { catchError, concat, filter, mergeMap, of, takeUntil } from 'rxjs';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { findUnsaved } from '@/common/navigation/unsaved';
import { getToday } from '@/common/today/selectors';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData, handleServerError, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, inPlaceOf } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { setClientContext } from '@/feature/people/clients/actions/session';
import {
  deleteDailyCustomForm,
  fetchCustomFormDailyItem,
  forgetDailyCustomForm,
  moveCustomFormDailyItem,
  openDailyCustomForm,
  saveDailyCustomForm,
  setCustomFormInProgress,
  setDueCustomForm,
  submitCustomForm,
} from '@/feature/people/customForm/actions';
import { getDailyCustomForm } from '@/feature/people/customForm/selectors';
import { CustomFormSources } from '@/feature/people/customForm/types';
import { calendarData, calendarItemRead, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { deleteOnServer, moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const showProgress = (id: string | number) =>
  startWithEndWith(setCustomFormInProgress(id, true), setCustomFormInProgress(id, false));
const { error, errorTryAgain } = strings.dialogs;
const { calendar } = strings.customFormStrings;
const { CustomForm, DailyCustomForm } = RouteNames;

const openDailyCustomFormEpic: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(openDailyCustomForm),
    mergeMap(({ payload: { id, date, from, userID } }) => [
      setClientContext(userID),
      navigateTo(
        DailyCustomForm,
        {
          id,
          date,
          from,
          title: formatDate(date, TITLE_DATE_FORMAT),
          transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
        },
        id,
      ),
      inPlace(fetchCustomFormDailyItem(id, date)),
      ...(from === CustomFormSources.RecentActivities
        ? [qlUsageThrowEvent(QlUsage.EVENT_ACTION.TIMELINE_EVENT_PREVIEW_FORMS)]
        : []),
    ]),
  );

const fetchCustomFormDailyItemEpic: Epic = (actions, { getState }, { customFormService, User }) =>
  actions.pipe(
    ofType(fetchCustomFormDailyItem),
    mergeMap((asked) => {
      const { dailyCustomFormId: id, formDate } = asked.payload;
      return customFormService.fetchDailyCustomForm$(User.getClientContext(getState()), Number(id), formDate).pipe(
        // If the answers are submitted meanwhile, this response may be older, and would remove them on screen.
        takeUntil(
          actions.pipe(
            ofType(submitCustomForm),
            filter(({ payload }) => Number(payload.dailyCustomFormID) === Number(id)),
          ),
        ),
        mergeMap((dailyCustomForm) => [
          saveDailyCustomForm({ id, dailyCustomForm }),
          calendarItemRead({ id, type: CalendarItemType.CustomForm }, { status: dailyCustomForm.status }),
        ]),
        inPlaceOf(asked, getDailyCustomForm(id)(getState()), {
          progress: (isLoading) => setCustomFormInProgress(id, isLoading),
          fail: (failure): Action[] => {
            const refusal = getErrorResponseData(failure);
            const isGone = getErrorType(refusal) === ERRORS.ENTRY_DELETED;
            return [
              showInfo(error, refusal?.message || errorTryAgain),
              ...(isGone ? [calendarItemRead({ id, type: CalendarItemType.CustomForm }, null)] : []),
              // Remove the form from the store, unless the client has unsaved answers in it.
              ...(isGone && !findUnsaved('checkIn').includes(`checkIn_${id}`) ? [forgetDailyCustomForm(id)] : []),
            ];
          },
        }),
      );
    }),
  );

const submitCustomFormEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(submitCustomForm),
    mergeMap(({ payload: { dailyCustomFormID: id, answers, formDate } }) => {
      const { customFormService, User } = services;
      const userID = User.getClientContext(getState());
      return customFormService.submitCustomForm$(userID, Number(id), answers, formDate).pipe(
        endForm(services, () => {
          const dailyCustomForm = { ...getDailyCustomForm(id)(getState()), answers, status: 'tracked' };
          return [saveDailyCustomForm({ id, dailyCustomForm }), refreshCalendar()];
        }),
        catchError(handleServerError(errorTryAgain)),
        ifConnected,
      );
    }),
  );

const deleteDailyCustomFormEpic: Epic = (actions, { getState }, { customFormService, QlUsage, User }) =>
  actions.pipe(
    ofType(deleteDailyCustomForm),
    mergeMap(({ payload: { dailyCustomFormId: id, date, removeFrom, seen } }) => {
      const userID = User.getClientContext(getState());
      const item = { id, type: CalendarItemType.CustomForm };
      const request = () => customFormService.deleteDailyCustomForm$(userID, Number(id), date, seen);
      return concat(
        deleteOnServer(item, request, () => [forgetDailyCustomForm(id)]).pipe(showProgress(id)),
        of(qlUsageThrowEvent(QlUsage.EVENT_ACTION.MOBILE_CALENDAR_SYNC_STATUS, { removeFrom })),
      );
    }),
  );

const moveCustomFormDailyItemEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveCustomFormDailyItem),
    mergeMap(({ payload: item }) => {
      const { customFormService, User } = services;
      const state = getState();
      const userID = User.id(state);
      const seen = seenOf(state, item, getDailyCustomForm(item.id)(state));
      const move = () => customFormService.setDailyCustomForm$(userID, Number(item.id), item, seen);
      return moveOnServer(item, move, { userID, message: calendar.unableToMove }, services);
    }),
  );

const dueEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(calendarData),
    filter(() => User.isClient(getState())),
    mergeMap(({ payload: { data } }) => {
      const today = data.find(({ date }) => date === getToday(getState()));
      if (!today) return [];
      const form = today.items.find(
        ({ type, status }) => type === CalendarItemType.CustomForm && status === 'scheduled',
      );
      return [setDueCustomForm(form ? { id: Number(form.id), date: today.date } : null)];
    }),
  );

export const customFormEpics = combineEpics(
  openDailyCustomFormEpic,
  fetchCustomFormDailyItemEpic,
  submitCustomFormEpic,
  deleteDailyCustomFormEpic,
  moveCustomFormDailyItemEpic,
  dueEpic,
  reloadEpic([DailyCustomForm, CustomForm], ({ id, date }) => fetchCustomFormDailyItem(id, date)),
);
