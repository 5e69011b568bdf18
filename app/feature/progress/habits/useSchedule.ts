import { useState } from 'react';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import type { WhenToPractice } from '@/feature/progress/habits/components/WhenToPractice';
import { DAY_OF_WEEKS } from '@/feature/progress/habits/schedule';
import type { DayOfWeek, Habit } from '@/feature/progress/habits/types';

/** When a habit is to be practised, while it is being edited. */
export const useSchedule = (habit: Partial<Habit> = {}) => {
  const [startDate, setStartDate] = useState(habit.startDate ?? getCurrentDate());
  const [duration, setDuration] = useState(habit.duration ?? 3);
  const [dayOfWeeks, setDayOfWeeks] = useState<readonly DayOfWeek[]>(habit.repeatDetail?.dayOfWeeks ?? DAY_OF_WEEKS);

  const fields: Parameters<typeof WhenToPractice>[0] = {
    startDate,
    durationValue: duration,
    dayOfWeeks,
    onStartDateChange: setStartDate,
    onDurationChange: setDuration,
    onDayOfWeeksChange: setDayOfWeeks,
  };
  return {
    fields,
    schedule: { startDate, duration, repeatDetail: { dayOfWeeks: [...dayOfWeeks] } },
    isComplete: dayOfWeeks.length > 0,
  };
};
