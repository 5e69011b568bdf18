import { mealPlanPaths as paths } from '@/feature/mealPlanner/paths';
import type { Api, Call } from '../api';
import { findManaged } from './user';

export const mealPlansApi: Api = {
  [paths.get]: (call: Call<{ userid: number }>) =>
    call.business.mealPlans[findManaged(call, call.body.userid).id] ?? {},
};
