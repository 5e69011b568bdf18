/*
 * Decides which calendar items a client gets to see, and splits appointments off into a list of
 * their own. Settings become a number of days, the number becomes a rule, and
 * `filterClientCalendar` takes both and applies the rule item by item. For the phase rule it
 * builds a test that looks up the current phase of the item's program. The result consists of new
 * day objects, so the loaded days keep their items.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import * as Group from '@/common/group/selectors';
import { VISIBILITY } from '@/common/profile/calendarVisibility';
import { currentPhaseDateRange } from '@/common/programs/phases';
import { DurationType, type ProgramsAndPlans } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import {
  type CalendarDay,
  type CalendarItem,
  CalendarItemType,
  CalendarVisibleType,
} from '@/feature/schedule/calendar/types';

const DEFAULT_DAYS = 7;

/**
 * Numbers that aren't keys here are plain day counts and lead to the rule with a day limit.
 */
const visibleTypes: Record<number, CalendarVisibleType> = {
  [VISIBILITY.currentPhase]: CalendarVisibleType.FollowTrainingPhase,
  [VISIBILITY.everything]: CalendarVisibleType.FullVisibility,
};

/**
 * Returns how many days ahead the client sees items that others have planned. Some numbers have a special meaning,
 * such as `VISIBILITY.everything`. `undefined` if there is no limit.
 */
export const getTrainingPlanVisibleDay = (state: RootState): number | undefined => {
  if (User.isTrainer(state) || User.isBasicMember(state)) return undefined;
  const own = User.profile(state).settings?.trainingPlanVisibleDay;
  const days = [own, Group.settings(state)?.settings?.trainingPlanVisibleDay];
  // The client's own setting comes before the group's. 0 counts as set, while null and undefined
  // are passed over: own null and group 3 give 3, and two missing values give 7.
  return days.find((one) => Number.isInteger(one)) ?? DEFAULT_DAYS;
};

export const getCalendarVisibleType = (trainingPlanVisibleDay?: number): CalendarVisibleType =>
  trainingPlanVisibleDay === undefined
    ? CalendarVisibleType.FullVisibility
    : (visibleTypes[trainingPlanVisibleDay] ?? CalendarVisibleType.FollowTrainingPlanVisiableDay);

/** Returns a function that tells whether a day is in the current phase of the item's program. */
const buildPhaseTest = ({ programs, tpsbyUserProgramID, tpsByUserID }: ProgramsAndPlans, clientID: number) => {
  const onDemand = new Set(
    programs?.filter(({ durationType }) => durationType === DurationType.OnDemand).map((one) => one.userProgramID),
  );
  const phases = new Map<number | undefined, ReturnType<typeof currentPhaseDateRange>>();
  // Works out a program's phase once per filter run. `has` also recognizes a stored empty result,
  // so a program without a current phase isn't computed again. Items without a program share the
  // key `undefined` and use the client's own plans.
  const phaseOf = (program: number | undefined) => {
    if (!phases.has(program)) {
      const plans = program ? tpsbyUserProgramID[program] : tpsByUserID[clientID];
      phases.set(program, currentPhaseDateRange(plans?.data ?? []));
    }
    return phases.get(program);
  };
  return ({ userProgramID }: CalendarItem, date: string) => {
    if (userProgramID && onDemand.has(userProgramID)) return true;
    const phase = phaseOf(userProgramID ?? undefined);
    // Compares dates as text, so both sides need the same year-month-day form. The first and the
    // last day belong to the phase.
    return Boolean(phase && phase.startDate <= date && date <= phase.endDate);
  };
};

type FetchedCalendar = {
  calendar?: CalendarDay[];
  allowAppointmentMove?: boolean;
  trainingPlanVisibleDay?: number;
  calendarVisibleType: CalendarVisibleType;
  programsAndPlans: ProgramsAndPlans;
  clientID: number;
};

/** Removes items that the client can't see yet. Returns appointments separately, with local times. */
export const filterClientCalendar = ({
  calendar,
  allowAppointmentMove = false,
  trainingPlanVisibleDay = DEFAULT_DAYS,
  calendarVisibleType,
  programsAndPlans,
  clientID,
}: FetchedCalendar) => {
  const appointments: CalendarItem<'appointment'>[] = [];
  if (!Array.isArray(calendar)) return { calendar: [], appointments };
  const today = getAPIFormattedDate();
  // With 7 days and today 2024-03-05, the last visible day is 2024-03-12. A missing number also
  // becomes 7, which has no effect under full visibility, because `isVisible` checks that first.
  const limit = getAPIFormattedDate(dayjs().add(trainingPlanVisibleDay, 'day'));
  const isInPhase = buildPhaseTest(programsAndPlans, clientID);

  const isVisible = (item: CalendarItem, date: string) => {
    if (calendarVisibleType === CalendarVisibleType.FullVisibility) return true;
    // Only scheduled items after today that someone else created can be hidden.
    if (item.status !== 'scheduled' || date <= today || item.createdBy?.id === clientID) return true;
    if (item.type === CalendarItemType.Appointment) return true;
    return calendarVisibleType === CalendarVisibleType.FollowTrainingPhase ? isInPhase(item, date) : date <= limit;
  };

  const visible = calendar.map((day) => ({
    ...day,
    items: (Array.isArray(day.items) ? day.items : []).filter((item) => {
      // The filter also collects: an `AppointmentV2` item goes into `appointments` without a
      // visibility check, and the `false` below takes it out of its day.
      if (item.type !== CalendarItemType.AppointmentV2) return isVisible(item, day.date);
      const { detail } = item;
      appointments.push({
        ...item,
        type: CalendarItemType.Appointment,
        detail: {
          ...detail,
          startDate: formatDateToLocal(detail.startDate),
          startDateUtc: detail.startDate,
          endDate: formatDateToLocal(detail.endDate),
          allowMove: allowAppointmentMove && detail.canEdit,
        },
      });
      return false;
    }),
  }));
  return { calendar: visible, appointments };
};
