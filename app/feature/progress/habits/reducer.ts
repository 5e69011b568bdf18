import { pickNewest } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { ERRORS } from '@/core/requests/errorType';
import { isInPlace } from '@/core/requests/inPlace';
import { findRecent, keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  appendHabitPlans,
  forgetHabit,
  forgetHabitDays,
  getHabitCalendarByStartDate,
  habitCalendarInProgressUpdate,
  habitCalendarUpdate,
  habitFailed,
  habitPlansLoadingMore,
  habitPlansProgress,
  masterHabitProgress,
  previewHabitProgress,
  resetCustomHabit,
  resetHabitCalendar,
  setHabitPlans,
  storeCustomTypeList,
  storeHabitByID,
  storeMasterTypeListByIDs,
  updateCustomHabit,
  updateHabitPlans,
} from '@/feature/progress/habits/actions';
import { getMark, habitKey, monthOf } from '@/feature/progress/habits/months';
import type { HabitPlan, HabitState } from '@/feature/progress/habits/types';

const emptyPlan: HabitPlan = { habits: [], total: null, inProgress: false, inLoadingMore: false };

export const persist: SlicePersistence<HabitState> = {
  whitelist: ['data', 'plans', 'customHabit', 'calendar'],
  transforms: [
    { branches: ['data'], onPersist: (data: HabitState['data']) => pickNewest(data) },
    { branches: ['calendar'], onPersist: ({ recent }: HabitState['calendar']) => ({ inProgressByDate: {}, recent }) },
    {
      branches: ['plans'],
      onPersist: (plans: HabitState['plans']) =>
        Object.fromEntries(
          Object.entries(plans).map(([status, { habits, total }]) => [status, { ...emptyPlan, habits, total }]),
        ),
    },
    {
      branches: ['customHabit'],
      // These fields are stored on the device, so that an open form can be restored after the app was killed.
      onPersist: ({ customHabitInfo, customTypeList }: HabitState['customHabit']) => ({
        ...initialState.customHabit,
        customHabitInfo,
        customTypeList,
      }),
    },
  ],
};

const initialState: HabitState = {
  data: {},
  error: {},
  plans: { upcoming: emptyPlan, current: emptyPlan, past: emptyPlan },
  customHabit: { customTypeList: [], masterByIds: {}, inProgressForMaster: false },
  previewHabit: { inProgress: false },
  calendar: { inProgressByDate: {}, recent: [] },
};

export const habitReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState)
    .addCase(storeHabitByID, ({ calendar, data, error }, { payload: { id, data: day } }) => {
      data[id] = day;
      delete error[id];
      // The progress calendar shows its stored marks until it is loaded again. It has one key if it was opened from a day, and may
      // have another one if it was opened from the habit.
      for (const key of new Set([habitKey(day), habitKey({ ...day, ...day.habit })])) {
        const month = findRecent(calendar.recent, key)?.[monthOf(day.date)] ?? [];
        const [marked, other] = month.filter(({ date }) => date === day.date);
        // With several entries on one day, this one doesn't decide alone whether the habit was practised.
        if (marked && !other) marked.mark = getMark(day);
      }
    })
    .addCase(habitFailed, ({ data, error }, { payload }) => {
      error[payload.id] = payload.error;
      if (payload.error !== ERRORS.CONNECTION_ERROR) delete data[payload.id];
    })
    .addCase(forgetHabit, ({ data, plans }, { payload: { id } }) => {
      for (const [key, day] of Object.entries(data)) if (day?.habit?.id === id) delete data[key];
      for (const plan of Object.values(plans)) {
        const habits = plan.habits.filter((habit) => habit.id !== id);
        if (habits.length < plan.habits.length) Object.assign(plan, { habits, total: (plan.total ?? 1) - 1 });
      }
    })
    .addCase(forgetHabitDays, ({ data }, { payload }) => {
      for (const id of payload.ids) delete data[id];
    })

    .addCase(setHabitPlans, ({ plans }, { payload: { status, habits, total } }) => {
      Object.assign(plans[status], { habits, total, isOutdated: undefined });
    })
    .addCase(updateHabitPlans, ({ plans }, asked) => {
      if (!isInPlace(asked)) for (const plan of Object.values(plans)) plan.isOutdated = true;
    })
    .addCase(appendHabitPlans, ({ plans }, { payload: { status, habits } }) => {
      plans[status].habits.push(...habits);
    })
    .addCase(habitPlansProgress, ({ plans }, { payload: { status, inProgress } }) => {
      plans[status].inProgress = inProgress;
    })
    .addCase(habitPlansLoadingMore, ({ plans }, { payload: { status, inLoadingMore } }) => {
      plans[status].inLoadingMore = inLoadingMore;
    })

    .addCase(updateCustomHabit, ({ customHabit }, { payload }) => {
      customHabit.customHabitInfo = payload.customHabitInfo;
    })
    .addCase(storeCustomTypeList, ({ customHabit }, { payload }) => {
      customHabit.customTypeList = payload.customTypeList;
    })
    .addCase(storeMasterTypeListByIDs, ({ customHabit }, { payload: { userID, masterTypeList } }) => {
      customHabit.masterByIds = { [userID]: masterTypeList };
    })
    .addCase(masterHabitProgress, ({ customHabit }, { payload }) => {
      customHabit.inProgressForMaster = payload.inProgress;
    })
    .addCase(resetCustomHabit, (state) => {
      const { masterByIds } = state.customHabit;
      state.customHabit = { ...initialState.customHabit, masterByIds };
    })

    .addCase(previewHabitProgress, (state, { payload }) => {
      state.previewHabit = payload;
    })

    .addCase(getHabitCalendarByStartDate, ({ calendar }, { payload }) => {
      calendar.shown = payload;
    })
    .addCase(habitCalendarUpdate, ({ calendar }, { payload: { key, months } }) => {
      calendar.recent = keepRecent(calendar.recent, key, { ...findRecent(calendar.recent, key), ...months });
    })
    .addCase(habitCalendarInProgressUpdate, ({ calendar }, { payload }) => {
      Object.assign(calendar.inProgressByDate, payload.inProgressByMonths);
    })
    .addCase(resetHabitCalendar, ({ calendar }) => {
      calendar.shown = undefined;
      calendar.inProgressByDate = {};
    });
});
