import { billingPaths as paths } from '@/feature/training/workoutVideo/paths';
import type { CreditType, StreamUse } from '@/feature/training/workoutVideo/types';
import type { Api, Call } from '../api';

export const billingApi: Api = {
  [paths.checkCredit]: ({ business, body }: Call<{ type: CreditType; amount: number }>) => ({
    code: 0,
    avaliable: business.videoMinutes[body.type] >= body.amount,
  }),
  [paths.useCredit]: ({ business, body }: Call<{ type: CreditType; detail: StreamUse }>) => {
    business.videoMinutes[body.type] -= body.detail.duration;
  },
};
