import type { RequestService } from '@/core/server/RequestService';
import { billingPaths as paths } from '@/feature/training/workoutVideo/paths';
import type { CreditType, StreamUse } from '@/feature/training/workoutVideo/types';

/** Checks and uses the business's credit for video minutes. */
export class BillingService {
  constructor(readonly service: RequestService) {}

  /** Checks whether the business has enough minutes left. */
  checkCredit$(type: CreditType, amount: number) {
    return this.service.read$<{ avaliable?: boolean }>({ url: `/${paths.checkCredit}`, body: { type, amount } });
  }

  useCredit$(type: CreditType, detail: StreamUse) {
    return this.service.sendOnce$({ url: `/${paths.useCredit}`, body: { type, detail } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    billingService: BillingService;
  }
}
