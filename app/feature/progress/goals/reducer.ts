import { unitsChanged } from '@/common/units/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  changeGoalsHabitsMenu,
  goalsProgress,
  pastGoalsBottomInProgress,
  resetGoalCustom,
  resetGoalNutrition,
  resetGoalWeight,
  updateAchievedGoals,
  updateGoalCustom,
  updateGoalMealTracking,
  updateGoalNutrition,
  updateGoalNutritionType,
  updateGoals,
  updateGoalWeight,
} from '@/feature/progress/goals/actions';
import { changeCalories, toNutritionRequest } from '@/feature/progress/goals/macros';
import type { GoalsState, MacroSplit, NutritionGoalType } from '@/feature/progress/goals/types';

export const persist: SlicePersistence<GoalsState> = {
  blacklist: ['inProgress'],
  transforms: [
    {
      branches: ['list'],
      onPersist: (list: GoalsState['list']) => ({
        ...list,
        bottomInProgress: false,
        goalsAndHabitsTitleMenu: 'current',
      }),
    },
  ],
};

const noMacros: MacroSplit = {
  carbsGrams: null,
  carbsPercent: null,
  proteinGrams: null,
  proteinPercent: null,
  fatGrams: null,
  fatPercent: null,
};
/** The initial macros for each type of nutrition goal, at 2400 calories. */
export const NutritionGoalDefaults: Record<NutritionGoalType, MacroSplit> = {
  calorieOnly: noMacros,
  protein: { ...noMacros, proteinGrams: 180, proteinPercent: 30 },
  fullMacros: {
    carbsGrams: 240,
    carbsPercent: 40,
    proteinGrams: 180,
    proteinPercent: 30,
    fatGrams: 80,
    fatPercent: 30,
  },
};

const initialState: GoalsState = {
  inProgress: {},
  list: {
    byId: {},
    achievedById: {},
    totals: {},
    bottomInProgress: false,
    goalsAndHabitsTitleMenu: 'current',
  },
  customGoal: { id: null, text: '' },
  weightGoal: { id: null, weightGoal: null, currentWeight: null, isWeightTyped: false },
  nutritionGoal: {
    id: null,
    goalType: 'calorieOnly',
    trackingType: 'trackWithQM',
    caloricGoal: 2400,
    nutritionDeviation: null,
    ...noMacros,
  },
};

export const goalsReducer = createReducer(initialState, (on) => {
  on.addCase(updateGoals, ({ list }, { payload: { id, data } }) => {
    list.byId[id] = data;
  })
    .addCase(updateAchievedGoals, ({ list }, { payload: { id, data, total = list.totals[id] } }) => {
      list.achievedById[id] = data;
      list.totals[id] = total;
    })
    .addCase(unitsChanged, ({ list }) => {
      Object.assign(list, { byId: {}, achievedById: {} });
    })
    .addCase(goalsProgress, ({ inProgress }, { payload }) => {
      inProgress[payload.userID] = payload.inProgress;
    })
    .addCase(pastGoalsBottomInProgress, ({ list }, { payload }) => {
      list.bottomInProgress = payload.inProgress;
    })
    .addCase(changeGoalsHabitsMenu, ({ list }, { payload }) => {
      list.goalsAndHabitsTitleMenu = payload.timeFrameType;
    })

    .addCase(updateGoalCustom, ({ customGoal }, { payload }) => {
      Object.assign(customGoal, payload.data);
    })
    .addCase(resetGoalCustom, (state) => {
      state.customGoal = initialState.customGoal;
    })

    .addCase(updateGoalWeight, ({ weightGoal }, { payload }) => {
      Object.assign(weightGoal, payload.data);
    })
    .addCase(resetGoalWeight, (state) => {
      state.weightGoal = initialState.weightGoal;
    })

    .addCase(updateGoalNutrition, (state, { payload: { data } }) => {
      const goal = data ? { ...state.nutritionGoal, ...data } : initialState.nutritionGoal;
      // The first update fills the form that was just opened. `seen` keeps this goal, so that the user's changes can be found
      // later.
      state.nutritionGoal = data && !goal.seen ? { ...goal, seen: toNutritionRequest(goal) } : goal;
    })
    .addCase(updateGoalNutritionType, ({ nutritionGoal }, { payload: { goalType } }) => {
      const { caloricGoal } = nutritionGoal;
      const macros = { ...(NutritionGoalDefaults[goalType] ?? NutritionGoalDefaults.fullMacros), caloricGoal };
      Object.assign(nutritionGoal, { goalType }, caloricGoal ? changeCalories(macros, caloricGoal) : macros);
    })
    .addCase(updateGoalMealTracking, ({ nutritionGoal }, { payload }) => {
      nutritionGoal.trackingType = payload.trackingType;
    })
    .addCase(resetGoalNutrition, (state) => {
      state.nutritionGoal = initialState.nutritionGoal;
    });
});
