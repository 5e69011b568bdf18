import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import type { Noted } from '@/feature/purchases/payments/notes';
import { readPreview, readServices } from '@/feature/purchases/selfRecharge/answers';
import { selfRechargePaths as paths } from '@/feature/purchases/selfRecharge/paths';
import type {
  PreviewServiceRequest,
  PurchaseServiceRequest,
  SelfRechargeServicesRequest,
  ShopPackagePreview,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';

export class SelfRechargeService {
  constructor(private readonly service: RequestService) {}

  fetchSelfRechargeServices$(body: SelfRechargeServicesRequest) {
    return this.service.read$<{ services?: ShopServicePackage[] }>({ url: paths.getServices, body }).pipe(
      onlyAccepted,
      map(({ data }) => readServices(data)),
    );
  }

  purchaseService$(body: PurchaseServiceRequest, note: Noted) {
    return this.service.charge$({ url: paths.purchaseService, body }, note).pipe(map(({ data }) => data));
  }

  previewServicePrice$(body: PreviewServiceRequest) {
    return this.service.read$<ShopPackagePreview>({ url: paths.previewService, body }).pipe(
      onlyAccepted,
      map(({ data }) => readPreview(data)),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    selfRechargeService: SelfRechargeService;
  }
}
