import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { makePaymentPaths as paths } from '@/feature/purchases/makePayment/paths';
import type { Noted } from '@/feature/purchases/payments/notes';

export class MakePaymentService {
  constructor(private readonly service: RequestService) {}

  makePayment$(accountInfoId: string, paymentAmount: number, _note: Noted) {
    return this.service.fetch$({ url: paths.makePayment, body: { accountInfoId, paymentAmount } }).pipe(onlyAccepted);
  }

  makeClubAccountPayment$(accountInfoId: string, paymentAmount: number, _note: Noted) {
    return this.service
      .fetch$({ url: paths.makeClubAccountPayment, body: { accountInfoId, paymentAmount } })
      .pipe(onlyAccepted);
  }
}

declare module '@/core/store/state' {
  interface Services {
    makePaymentService: MakePaymentService;
  }
}
