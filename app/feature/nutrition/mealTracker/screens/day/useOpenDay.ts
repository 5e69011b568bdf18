import { useCallback, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { ScreenParams } from '@/common/navigation/types';
import { useRouteDay } from '@/common/today/useRouteDay';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

/**
 * Returns the day that a screen shows, and reloads it whenever the screen comes to the front. At midnight, a screen that shows
 * today changes to the new day, unless the user is selecting something for the old one.
 */
export const useOpenDay = (params: ScreenParams['MealsScreen'], isChoosing: boolean) => {
  const { date: opened, id, userID } = params;
  const dispatch = useDispatch();
  const date = useRouteDay(opened, isChoosing);
  // The user whose day this is. Uses the day's `id` if there is one, because `userID` may be the trainer's.
  const owner = useAppSelector((state): number | undefined =>
    id === undefined ? (userID ?? User.id(state)) : state.dailyNutrition.owners[id],
  );
  const key = owner === undefined ? String(id) : dayKey(owner, date);
  const day = useAppSelector(({ dailyNutrition }) => dailyNutrition.days[key]);
  const lastLoad = useAppSelector(({ dailyNutrition }) => dailyNutrition.loads[key]);

  const ask = () => fetchNutrition(owner === undefined ? { id } : { userID: owner, date });
  const load = () => dispatch(ask());
  const loadOnFocus = useEffectEvent(() => void dispatch(inPlace(ask())));
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: another day needs a load, but the same day doesn't need a second one when its owner becomes known.
    useCallback(() => loadOnFocus(), [date, params]),
  );
  const isLoading = lastLoad?.status === Status.Loading;
  return { date, day, isLoading, failure: isLoading ? undefined : lastLoad, load };
};
