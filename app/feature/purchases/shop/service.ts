/*
 * Sends the shop's requests and brings the answers into the form that the app's types promise.
 * Reads go through `read$`, which applies `onlyAccepted` and unwraps `data`, while the purchase
 * goes through `charge$` with a note. The lists and previews are then cleaned by reader functions,
 * for example to turn ids into strings. A preview without a usable price becomes an error of the
 * observable, so it can't reach a checkout as a price.
 */
import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import type { Noted } from '@/feature/purchases/payments/notes';
import { readNumber, readPreview, readServices } from '@/feature/purchases/selfRecharge/answers';
import type {
  PreviewServiceRequest,
  SelfRechargeServicesRequest,
  ShopPackagePreview,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';
import { shopPaths as paths } from '@/feature/purchases/shop/paths';
import type {
  AgreementRequest,
  EventTypeDetails,
  EventTypeRequest,
  PackagePage,
  RecurringPage,
  RecurringPurchaseRequest,
  ShopListRequest,
  ShopPackage,
  ShopRecurringPreview,
  ShopRecurringService,
} from '@/feature/purchases/shop/types';

export class XolShopService {
  constructor(private readonly service: RequestService) {}

  /**
   * A missing list counts as empty, and `hasMore` is true only for a real `true`, so an incomplete
   * answer doesn't promise another page.
   */
  fetchXolRecurring$(body: ShopListRequest) {
    return this.read$<Partial<RecurringPage>>(paths.getRecurringServices, body).pipe(
      map(
        ({ recurringServices, total, hasMore }): RecurringPage => ({
          recurringServices: readList(
            recurringServices ?? [],
            readRecurring,
            'recurringServicePlanId',
            'recurringServicePlanName',
          ),
          total,
          hasMore: hasMore === true,
        }),
      ),
    );
  }

  /**
   * Where `readNumber` yields nothing for the quantity or unit price, `readPackage` sets 0.
   * `isForSale` then rejects the package, although it stays in the list.
   */
  fetchXolPackages$(body: ShopListRequest) {
    return this.read$<Partial<PackagePage>>(paths.getPackageServices, body).pipe(
      map(
        ({ singleServices, total, hasMore }): PackagePage => ({
          singleServices: readList(singleServices ?? [], readPackage, 'saleItemId', 'name'),
          total,
          hasMore: hasMore === true,
        }),
      ),
    );
  }

  fetchXolServices$(body: SelfRechargeServicesRequest) {
    return this.read$<{ services?: ShopServicePackage[] }>(paths.getServices, body).pipe(map(readServices));
  }

  /**
   * `readPreview` throws for a missing, empty or non-numeric price, and `map` passes that on as an
   * error of the observable.
   */
  fetchXolPackageDetail$(body: PreviewServiceRequest) {
    return this.read$<ShopPackagePreview>(paths.previewPackage, body).pipe(map(readPreview));
  }

  fetchXolRecurringDetail$(body: { recurringServicePlanId: string }) {
    return this.read$<ShopRecurringPreview>(paths.previewRecurringService, body).pipe(
      map(({ recurringServices: plan }): ShopRecurringPreview => {
        // The hash is required because the purchase request must send it back. A plan with only an
        // `invoiceTotal` of "$50.00" passes; with an additional item but no `totalDueTodayAmount`
        // it fails, because today's sum is unknown.
        if (!plan?.validationHash || !isPriced(plan)) throw new Error('The answer lacks what is on offer');
        // The cleaned fields come last, so they replace the raw id and `autoRenew`.
        return { recurringServices: { ...plan, ...readRecurring(plan) } };
      }),
    );
  }

  /**
   * Emits the bare answer without `readRecurring`, so its id and `autoRenew` are as the server
   * sent them, and `recurringServices` may be missing.
   */
  purchaseRecurringService$(body: RecurringPurchaseRequest, note: Noted) {
    return this.service
      .charge$<{ recurringServices?: ShopRecurringService }>({ url: paths.purchaseRecurringService, body }, note)
      .pipe(map(({ data }) => data));
  }

  /** Returns a PDF in Base64. */
  getRecurringSubscriptionAgreement$(body: AgreementRequest) {
    return this.read$<{ documentTemplatePdf: string }>(paths.getAgreement, body);
  }

  /** `undefined` if the club no longer has this type. */
  getEventTypeDetailsById$(body: EventTypeRequest) {
    // An incomplete type gives `undefined` instead of an error. A numeric id becomes a string: 12
    // is returned as "12".
    return this.read$<Partial<EventTypeDetails> | undefined>(paths.getEventTypeDetails, body).pipe(
      map((type) => (isEventTypeDetails(type) ? { ...type, eventTypeId: String(type.eventTypeId) } : undefined)),
    );
  }

  /**
   * `onlyAccepted` must come before `map`, because after it only `data` is left of the response.
   */
  private read$<Data extends object | undefined>(url: string, body: object) {
    return this.service.read$<Data>({ url, body }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
}

/**
 * Keeps packages without a price or sessions, although they can't be bought: the next page starts at the number of loaded
 * packages.
 */
const readPackage = (sold: ShopPackage): ShopPackage => ({
  ...sold,
  saleItemId: String(sold.saleItemId),
  quantity: { default: readNumber(sold.quantity?.default) ?? 0 },
  unitPrice: readNumber(sold.unitPrice) ?? 0,
  defaultQuantityPrice: readNumber(sold.defaultQuantityPrice),
  expiresIn: readNumber(sold.expiresIn),
});

/**
 * The comparison as text accepts both `true` and "true", and makes a missing value `false`.
 * `isAutoRenewal` relies on this, because it tests for a real `true`.
 */
const readRecurring = (plan: ShopRecurringService): ShopRecurringService => ({
  ...plan,
  recurringServicePlanId: String(plan.recurringServicePlanId),
  autoRenew: String(plan.autoRenew) === 'true',
});

/**
 * Whether the amount due today is known. If the plan has no payments for today, the amount is 0. If it has such payments but no
 * total, the amount is unknown.
 */
const isPriced = ({ additionalCatalogItems = [], billing, purchaseToday }: ShopRecurringPreview['recurringServices']) =>
  Boolean(purchaseToday?.totalDueTodayAmount) ||
  (Boolean(billing?.invoiceTotal) && !purchaseToday?.unitPrice && !additionalCatalogItems.length);

/**
 * All three fields must be filled, because callers get the complete type after this check.
 */
const isEventTypeDetails = (type?: Partial<EventTypeDetails>): type is EventTypeDetails =>
  Boolean(type?.category && type.eventTypeId && type.name);

/**
 * Adds the service to the shared `Services` type by declaration merging. This affects types only
 * and creates no instance.
 */
declare module '@/core/store/state' {
  interface Services {
    xolShopService: XolShopService;
  }
}
