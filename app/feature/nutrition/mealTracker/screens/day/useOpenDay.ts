import { useCallback, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { ScreenParams } from '@/common/navigation/types';
import { useRouteDay } from '@/common/today/useRouteDay';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import { isDailyNutritionLoading } from '@/feature/nutrition/dailyNutrition/selectors';

/**
 * The day that a screen was opened with, read anew whenever the screen is opened or comes to the front. An id says whose day it
 * is, and only that: whoever opens a client's day from outside names themselves as the user, and a day that has lost its meals
 * gets another id with the next one. Today's gives way to the next day at midnight, unless something is being chosen for it.
 */
export const useOpenDay = (params: ScreenParams['MealsScreen'], isChoosing: boolean) => {
  const { date: opened, id, userID } = params;
  const dispatch = useDispatch();
  const date = useRouteDay(opened, isChoosing);
  const owner = useAppSelector((state): number | undefined =>
    id === undefined ? (userID ?? User.id(state)) : state.dailyNutrition.owners[id],
  );
  const day = useAppSelector(({ dailyNutrition }) =>
    owner === undefined ? undefined : dailyNutrition.days[dayKey(owner, date)],
  );
  const isLoading = useAppSelector(isDailyNutritionLoading);
  const failure = useAppSelector(({ dailyNutrition }) => dailyNutrition.failure);

  const ask = () => fetchNutrition(owner === undefined ? { id } : { userID: owner, date });
  const load = () => dispatch(ask());
  const loadOnFocus = useEffectEvent(() => void dispatch(inPlace(ask())));
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: another day is to be loaded, and not the same one again once its owner is known.
    useCallback(() => loadOnFocus(), [date, params]),
  );
  return { date, day, isLoading, failure, load };
};
