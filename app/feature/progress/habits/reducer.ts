import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  appendHabitPlans,
  habitCalendarInProgressUpdate,
  habitCalendarUpdate,
  habitFailed,
  habitPlansLoadingMore,
  habitPlansProgress,
  masterHabitProgress,
  previewHabitProgress,
  resetCustomHabit,
  resetHabitCalendar,
  resetHabitPlanByStatus,
  setHabitPlans,
  storeCustomTypeList,
  storeHabitByID,
  storeMasterTypeListByIDs,
  updateCustomHabit,
} from '@/feature/progress/habits/actions';
import type { HabitPlan, HabitState } from '@/feature/progress/habits/types';

const emptyPlan: HabitPlan = { habits: [], total: null, inProgress: false, inLoadingMore: false };

export const persist: SlicePersistence<HabitState> = {
  whitelist: ['data', 'plans', 'customHabit'],
  transforms: [
    {
      branches: ['plans'],
      onPersist: (plans: HabitState['plans']) =>
        Object.fromEntries(
          Object.entries(plans).map(([status, { habits, total }]) => [status, { ...emptyPlan, habits, total }]),
        ),
    },
    {
      branches: ['customHabit'],
      // An editor that was open when the app ended comes back.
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
  calendar: { inProgressByDate: {}, dataByDate: {} },
};

export const habitReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState)
    .addCase(storeHabitByID, ({ data, error }, { payload }) => {
      data[payload.id] = payload.data;
      delete error[payload.id];
    })
    .addCase(habitFailed, ({ error }, { payload }) => {
      error[payload.id] = payload.error;
    })

    .addCase(setHabitPlans, ({ plans }, { payload: { status, habits, total } }) => {
      Object.assign(plans[status], { habits, total });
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
    .addCase(resetHabitPlanByStatus, ({ plans }, { payload }) => {
      plans[payload.status] = emptyPlan;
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

    .addCase(habitCalendarUpdate, ({ calendar }, { payload }) => {
      Object.assign(calendar.dataByDate, payload.data);
    })
    .addCase(habitCalendarInProgressUpdate, ({ calendar }, { payload }) => {
      Object.assign(calendar.inProgressByDate, payload.inProgressByMonths);
    })
    .addCase(resetHabitCalendar, (state) => {
      state.calendar = initialState.calendar;
    });
});
