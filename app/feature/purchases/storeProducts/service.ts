import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { storeProductPaths as paths } from '@/feature/purchases/storeProducts/paths';
import type { StoreCoupon, StoreProduct } from '@/feature/purchases/storeProducts/types';

export class StoreService {
  constructor(private readonly service: RequestService) {}

  getPlanList$(start: number, count: number) {
    return this.service
      .read$<{ plans: StoreProduct[] }>({ url: paths.getPlanList, body: { start, count } })
      .pipe(map(({ data }) => readList(listIn(data, 'plans'), 'planID', 'name')));
  }

  getCouponList$(start: number, count: number) {
    return this.service
      .read$<{ coupons: StoreCoupon[] }>({ url: paths.getCouponList, body: { start, count } })
      .pipe(map(({ data }) => readList(listIn(data, 'coupons'), 'couponID')));
  }
}

declare module '@/core/store/state' {
  interface Services {
    storeService: StoreService;
  }
}
