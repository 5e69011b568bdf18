import { isAnyOf } from '@reduxjs/toolkit';
import { removeFoodById } from '@/common/nutrition/foods';
import type { LoggedMeal } from '@/common/nutrition/types';
import { pickNewest, putLast } from '@/core/persistence/newest';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import type { DailyNutritionState } from '@/feature/nutrition/dailyNutrition/types';

type Days = DailyNutritionState['days'];
const pickKept = (days: Days) => pickNewest(days, 20);
const idsOf = (days: Days) => Object.values(days).flatMap(({ id }) => id ?? []);

export const persist: SlicePersistence<DailyNutritionState> = {
  copy: 'late',
  whitelist: ['days', 'owners'],
  transforms: [
    { branches: ['days'], onPersist: pickKept },
    { branches: ['owners'], onPersist: (owners, _, { days }) => pickIds(owners, idsOf(pickKept(days))) },
  ],
};

const changeMeal = ({ days }: DailyNutritionState, guid: string, change: (meal: LoggedMeal) => Partial<LoggedMeal>) => {
  for (const day of Object.values(days)) {
    const meal = day.meals?.find(({ mealGuid }) => mealGuid === guid);
    if (meal) Object.assign(meal, change(meal));
  }
};

const initial: DailyNutritionState = { days: {}, owners: {}, loads: {}, hidden: {} };

export const dailyNutritionReducer = createReducer(initial, (on) => {
  on.addCase(actions.clearDailyNutrition, ({ days }, { payload: { date, id } }) => {
    for (const [key, day] of Object.entries(days)) {
      if (day.date === date && (id === undefined || day.id === id)) {
        days[key] = { userID: day.userID, date, goal: day.goal, meals: [] };
      }
    }
  })
    .addCase(actions.showDayLoading, ({ loads }, { payload: { key, isLoading } }) => {
      if (isLoading) loads[key] = configFetchStatus(Status.Loading);
      else if (loads[key]?.status === Status.Loading) delete loads[key];
    })
    .addCase(actions.dailyNutritionError, ({ days, loads }, { payload: { key, errorCode, isRemoved } }) => {
      loads[key] = configFetchStatus(Status.Error, errorCode);
      if (isRemoved) delete days[key];
    })
    .addCase(actions.deleteFoodItemState, (state, { payload: { guid, foodId, index } }) =>
      changeMeal(state, guid, ({ foods = [] }) => ({
        foods: index === undefined ? removeFoodById(foods, foodId) : foods.filter((_, place) => place !== index),
      })),
    )
    .addCase(actions.addFoodState, (state, { payload: { guid, foods } }) => changeMeal(state, guid, () => ({ foods })))
    .addCase(actions.editDescriptionState, (state, { payload: { guid, description } }) =>
      changeMeal(state, guid, () => ({ description })),
    )
    .addCase(actions.setMealTime, (state, { payload: { guid, mealTime } }) =>
      changeMeal(state, guid, () => ({ mealTime })),
    )
    .addCase(actions.deleteMealState, ({ days }, { payload: { guid } }) => {
      for (const { meals = [] } of Object.values(days)) {
        const place = meals.findIndex(({ mealGuid }) => mealGuid === guid);
        if (place >= 0) meals.splice(place, 1);
      }
    })
    .addCase(actions.revertMealItemState, (state, { payload: { meal, mealGuid } }) =>
      changeMeal(state, mealGuid, () => meal),
    )
    .addMatcher(
      isAnyOf(actions.fetchDailyNutritionDataSuccess, actions.setDailyNutritionData),
      (state, { payload: { nutrition, isChanging, askedId, isHidden = false } }) => {
        if (!nutrition) return;
        const { id = askedId, date } = nutrition;
        const userID = nutrition.userID ?? state.owners[id ?? 0] ?? 0;
        const key = dayKey(userID, date);
        if (!isChanging || !state.days[key]) putLast(state.days, key, nutrition);
        state.hidden[key] = isHidden;
        if (id !== undefined) state.owners[id] = userID;
        if (state.loads[key]?.status === Status.Error) delete state.loads[key];
      },
    );
});
