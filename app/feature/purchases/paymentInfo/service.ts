import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { paymentInfoPaths as paths } from '@/feature/purchases/paymentInfo/paths';
import type { Product } from '@/feature/purchases/paymentInfo/types';

export class PaymentInfoService {
  constructor(private readonly service: RequestService) {}

  getPlanList$(filter: object = {}) {
    return this.service
      .fetch$<{ plans: Product[] }>({ url: paths.getPlanList, body: { filter } })
      .pipe(map(({ data }) => readList(data.plans, 'id', 'name')));
  }
}

declare module '@/core/store/state' {
  interface Services {
    paymentInfoService: PaymentInfoService;
  }
}
