import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { getMealToTrackObject } from '@/common/nutrition/mealRequests';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { setAteMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import { type LogTo, LogToEnum } from '@/feature/nutrition/mealPlanner/components/plan/AteThisButton';
import { showNotQmTrackingAlert } from '@/feature/nutrition/mealPlanner/components/plan/showNotQmTrackingAlert';
import { getMealTypeName } from '@/feature/nutrition/mealPlanner/planDay';
import type { MealPlanMeal } from '@/feature/nutrition/mealPlanner/types/plan';
import { onlyClientsTrackMealAlert } from '@/feature/nutrition/mealTracker/alerts';
import { getTrackingPreference } from '@/feature/nutrition/mealTracker/selectors/settings';

/** Logs planned meals. "Today" logs immediately. Otherwise `mealToLog` is set until a date is selected. */
export const useAteThis = () => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const preference = useAppSelector(getTrackingPreference);
  const [mealToLog, setMealToLog] = useState<MealPlanMeal>();

  const log = ({ mealTemplateId, multiplier, mealType }: MealPlanMeal, toDate: string, event: string) => {
    const meal = getMealToTrackObject(mealTemplateId, multiplier, getMealTypeName(mealType));
    dispatch(setAteMeal({ ...meal, toDate }));
    dispatch(qlUsageThrowEvent(event));
  };
  return {
    mealToLog,
    onAteThis: (meal: MealPlanMeal, logTo: LogTo) => {
      if (isTrainer) onlyClientsTrackMealAlert();
      else if (preference !== 'trackWithQM') showNotQmTrackingAlert(dispatch, preference);
      else if (logTo === LogToEnum.Calendar) setMealToLog(meal);
      else log(meal, getAPIFormattedDate(), EVENT_ACTION.MEAL_PLAN_ATE_TODAY);
    },
    onDatePicked: (date?: string) => {
      if (mealToLog && date) log(mealToLog, date, EVENT_ACTION.MEAL_PLAN_PICK_DATE);
    },
    closePicker: () => setMealToLog(undefined),
  };
};
