import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestOptions, RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import type { Noted } from '@/feature/purchases/payments/notes';
import { recurringServicePaths as paths } from '@/feature/purchases/recurringServices/paths';
import type {
  CancelRecurringServiceRequest,
  ClubAccountInvoiceDetails,
  PurchasedRecurringService,
  RecurringServiceDetails,
  RecurringServicesPage,
} from '@/feature/purchases/recurringServices/types';

export class XolCancelRecurringService {
  constructor(private readonly service: RequestService) {}

  fetchServices$(body: { start: number; count: number }) {
    return this.fetch$<Partial<RecurringServicesPage>>({ url: paths.getPurchased, body }).pipe(
      map(
        ({ recurringServices, hasMore }): RecurringServicesPage => ({
          recurringServices: readList(recurringServices ?? [], readRow, 'recurringServiceId'),
          hasMore: hasMore === true,
        }),
      ),
    );
  }

  fetchServiceDetails$(body: { recurringServiceId: string }) {
    return this.fetch$<RecurringServiceDetails>({ url: paths.getDetails, body });
  }

  fetchClubAccountInvoiceDetails$() {
    return this.fetch$<ClubAccountInvoiceDetails>({ url: paths.getInvoice, method: 'GET' });
  }

  cancelAutoRenew$(body: { recurringServiceId: string }) {
    return this.fetch$({ url: paths.cancelAutoRenew, body });
  }

  cancelRecurringService$(body: CancelRecurringServiceRequest, _note: Noted) {
    return this.fetch$({ url: paths.cancelService, body });
  }

  private fetch$<Data extends object | undefined>(request: RequestOptions) {
    return this.service.fetch$<Data>(request).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
}

const readRow = (row: PurchasedRecurringService) => ({ ...row, recurringServiceId: String(row.recurringServiceId) });

declare module '@/core/store/state' {
  interface Services {
    xolCancelRecurringService: XolCancelRecurringService;
  }
}
