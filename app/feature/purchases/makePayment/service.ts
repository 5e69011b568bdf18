import type { RequestService } from '@/core/server/RequestService';
import { makePaymentPaths as paths } from '@/feature/purchases/makePayment/paths';
import type { Noted } from '@/feature/purchases/payments/notes';

export class MakePaymentService {
  constructor(private readonly service: RequestService) {}

  makePayment$(accountInfoId: string, paymentAmount: number, note: Noted) {
    return this.service.charge$({ url: paths.makePayment, body: { accountInfoId, paymentAmount } }, note);
  }

  makeClubAccountPayment$(accountInfoId: string, paymentAmount: number, note: Noted) {
    return this.service.charge$({ url: paths.makeClubAccountPayment, body: { accountInfoId, paymentAmount } }, note);
  }
}

declare module '@/core/store/state' {
  interface Services {
    makePaymentService: MakePaymentService;
  }
}
