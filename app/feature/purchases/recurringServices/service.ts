import { EMPTY, expand, map, reduce } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { RequestOptions } from '@/core/server/types';
import { isRenewalToEnd } from '@/feature/purchases/membership/renewal';
import type { Noted } from '@/feature/purchases/payments/notes';
import { recurringServicePaths as paths } from '@/feature/purchases/recurringServices/paths';
import { isRenewed } from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import type {
  CancelRecurringServiceRequest,
  ClubAccountInvoiceDetails,
  PurchasedRecurringService,
  RecurringServiceDetails,
  RecurringServicesPage,
} from '@/feature/purchases/recurringServices/types';

export class XolCancelRecurringService {
  constructor(private readonly service: RequestService) {}

  fetchServices$(body: { start: number; count: number }, options?: ListOptions) {
    return this.read$<Partial<RecurringServicesPage>>({ url: paths.getPurchased, body }).pipe(
      map(
        (page): RecurringServicesPage => ({
          recurringServices: readList(listIn(page, 'recurringServices', options), 'recurringServiceId'),
          // Without `hasMore` in the response, a full page means that there may be more.
          hasMore: page.hasMore ?? page.recurringServices?.length === body.count,
        }),
      ),
    );
  }

  /** Loads all pages. */
  fetchAllServices$(options?: ListOptions) {
    const count = 50;
    const read$ = (start: number) => this.fetchServices$({ start, count }, options);
    return read$(0).pipe(
      expand(({ recurringServices, hasMore }, index) =>
        hasMore && recurringServices.length ? read$(count * (index + 1)) : EMPTY,
      ),
      reduce((all: PurchasedRecurringService[], page) => [...all, ...page.recurringServices], []),
    );
  }

  fetchServiceDetails$(body: { recurringServiceId: string }) {
    return this.read$<RecurringServiceDetails>({ url: paths.getDetails, body }).pipe(
      map((details) => {
        if (!details.recurringServiceDetails?.length) throw new Error('The answer lacks the terms of the service');
        return details;
      }),
    );
  }

  fetchClubAccountInvoiceDetails$() {
    return this.read$<ClubAccountInvoiceDetails>({ url: paths.getInvoice, method: 'GET' });
  }

  cancelAutoRenew$(body: { recurringServiceId: string }) {
    return this.service.set$({
      url: paths.cancelAutoRenew,
      record: records.recurringService(body.recurringServiceId),
      read$: (own) => new XolCancelRecurringService(own).fetchServiceDetails$(body),
      when: ({ recurringServiceDetails: all }) => isRenewalToEnd(isRenewed(all?.[0]), all?.[0]?.autoRenewCancellable),
      body,
      isPlain: true,
    });
  }

  cancelRecurringService$(body: CancelRecurringServiceRequest, note: Noted) {
    return this.service.charge$({ url: paths.cancelService, body }, note);
  }

  private read$<Data extends object | undefined>(request: RequestOptions) {
    return this.service.read$<Data>(request).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    xolCancelRecurringService: XolCancelRecurringService;
  }
}
