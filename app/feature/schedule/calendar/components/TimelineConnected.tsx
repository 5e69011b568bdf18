import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { headerEvents, MOVE_TO_TODAY } from '@/common/navigation/headerEvents';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { epicStartPerformanceMetric } from '@/core/performanceMetrics/performanceMetrics';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { getGoogleCalendarConnection } from '@/feature/schedule/appointments/actions';
import {
  completeCalendarItem,
  moveItem,
  refreshCalendarTap,
  refreshDownCalendar,
  refreshUpCalendar,
  removeCalendarItemWithDaily,
} from '@/feature/schedule/calendar/actions';
import {
  type GuideTarget,
  TimelineComponent,
  type TimelineHandle,
} from '@/feature/schedule/calendar/components/TimelineComponent';
import { buildData } from '@/feature/schedule/calendar/rows/buildData';
import { createCalendarBuilder } from '@/feature/schedule/calendar/rows/builder';
import type { CalendarRow } from '@/feature/schedule/calendar/rows/types';
import { CalendarItemSources, CalendarItemType, type CalendarState } from '@/feature/schedule/calendar/types';
import { NoContent } from '@/ui/loading/NoContent';

const isToday = (row: CalendarRow) => row.type === 'header' && row.isToday;

/**
 * Tells whether the user can add items to a day. Basic members can only if the business manages its own appointments and lets
 * clients book.
 */
const canAddToDay = (state: RootState) =>
  !User.isBasicMember(state) ||
  (!Group.isClub(state) &&
    Group.getAppointmentSource(state) !== AppointmentSource.mbo &&
    Group.isAllowManageAppointment(state) &&
    Group.allowClientSelfbooking(state));

/**
 * Returns the index of today's row. If today isn't loaded, for example after a week without a connection, returns the last day,
 * which is then the nearest one.
 */
const findOpeningRow = (rows: CalendarRow[]) => {
  const index = rows.findIndex(isToday);
  return index < 0 ? rows.findLastIndex(({ type }) => type === 'header') : index;
};

/**
 * Returns the row at which the list opens, and how often the list has returned to today's row. It does so after
 * midnight, when the app starts, and when another user is selected, but not when only earlier days are added.
 */
const useOpening = (rows: CalendarRow[], startDate: string) => {
  const today = useAppSelector(getToday);
  const open = (times: number) => ({ startDate, today, times, index: findOpeningRow(rows) });
  const [opening, setOpening] = useState(() => open(0));
  if (startDate !== opening.startDate || today !== opening.today) {
    const isGrown = today === opening.today && startDate && startDate < opening.startDate;
    setOpening(isGrown ? { ...opening, startDate } : open(opening.times + 1));
  }
  return opening;
};

/** How long to wait for the first load to begin, in milliseconds. */
const START = 5000;

/**
 * Tells whether the days of the first load are still expected (`isComing`) or missing (`isMissing`). Without this, an empty
 * calendar would look as if all days were free. The load can begin late, because some clients' training phases are loaded
 * first.
 */
const useFirstLoad = ({ startDate, isLoading }: CalendarState) => {
  const isAwaited = !startDate;
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isAwaited) setLate(false);
    if (!isAwaited || isLate) return;
    const timer = setTimeout(() => setLate(true), START);
    return () => clearTimeout(timer);
  }, [isAwaited, isLate]);
  return {
    isComing: isAwaited && !isLate,
    isMissing: isAwaited && isLate && !isLoading,
    waitAgain: () => setLate(false),
  };
};

export type CalendarHandle = Pick<TimelineHandle, 'setItemMenuState'> & {
  /** Scrolls to today. */
  scrollTo: () => void;
};

type Props = {
  /** Returns the action for a press on a row. */
  getClickAction: (type: string, id: string, date: string, isBasicMember: boolean) => Action;
  /** True if the user can't add anything to a day here. */
  disableAdding?: boolean;
  onGuideShow?: (target: GuideTarget) => void;
  ref?: Ref<CalendarHandle>;
};

/** The calendar of the selected user. It opens on today. */
export const TimelineConnected = ({ getClickAction, disableAdding = false, onGuideShow, ref }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const selectRows = useMemo(() => buildData(createCalendarBuilder(), allowTotalRedesign), [allowTotalRedesign]);
  const rows = useAppSelector(selectRows);
  const calendar = useAppSelector((state) => state.calendar);
  const { startDate, isLoading, isLoadingUp, isLoadingDown, forceReload } = calendar;
  const { isComing, isMissing, waitAgain } = useFirstLoad(calendar);
  const isTrainer = useAppSelector(User.isTrainer);
  const isBasicMember = useAppSelector(User.isBasicMember);
  const allowManageAppointments = useAppSelector(User.allowManageAppointment);
  const isAddingAllowed = useAppSelector(canAddToDay) && !disableAdding;
  const appointmentSource = useAppSelector(Group.getAppointmentSource);

  const list = useRef<TimelineHandle>(null);
  const opening = useOpening(rows, startDate);

  const mounted = useEffectEvent(() => {
    if (isTrainer && appointmentSource === AppointmentSource.quillmoor) dispatch(getGoogleCalendarConnection());
  });
  const scrollTo = () => {
    const index = rows.findIndex(isToday);
    if (index >= 0) list.current?.scrollToIndex(index, true);
  };
  const moveToToday = useEffectEvent(scrollTo);
  useImperativeHandle(ref, () => ({
    scrollTo,
    setItemMenuState: (...state) => list.current?.setItemMenuState(...state),
  }));
  useEffect(() => {
    mounted();
    const subscription = headerEvents.addListener(MOVE_TO_TODAY, () => moveToToday());
    return () => subscription.remove();
  }, []);

  const open = ({ type, id, date }: CalendarRow) => {
    if (type === CalendarItemType.Nutrition) {
      epicStartPerformanceMetric({ source: PERFORMANCE_METRIC_SOURCES.calendar.nutritionPress });
    }
    dispatch(getClickAction(type, id, date, isBasicMember));
  };

  const tryAgain = () => {
    waitAgain();
    dispatch(refreshCalendarTap());
  };
  if (isMissing) return <NoContent onRetry={tryAgain} status={Status.Error} />;
  return (
    <TimelineComponent
      allowManageAppointments={allowManageAppointments}
      data={rows}
      forceReload={forceReload}
      initialIndex={opening.index}
      isAddingAllowed={isAddingAllowed}
      isTrainer={isTrainer}
      key={opening.times}
      onCompleteItem={({ id, type, date }) => dispatch(completeCalendarItem(id, type, date))}
      onDeleteItem={({ id, type, date }) =>
        dispatch(removeCalendarItemWithDaily(id, type, date, CalendarItemSources.CLIENT_CALENDAR))
      }
      onEndReached={() => dispatch(refreshDownCalendar())}
      onGuideShow={onGuideShow}
      onItemClick={open}
      onMovedItem={({ id, type, date }, newDate) =>
        dispatch(moveItem({ id, type, date, newDate, showInfoBlock: false }))
      }
      onStartReached={() => dispatch(refreshUpCalendar())}
      ref={list}
      refreshing={isLoading || isComing}
      refreshingDown={isLoadingDown}
      refreshingUp={isLoadingUp}
    />
  );
};
