/*
 * Sells one-time services and recurring plans. Prices are stored and calculated in whole cents by
 * `priceOf` and `taxOn`, and converted to dollars or text just for the answer, so that rounding
 * happens in one place. A purchase looks up what is sold, charges the member through `sell` and
 * then adds the sessions with `addPurchase`. For a recurring plan, the request must also carry the
 * hash from the preview, which proves that the plan is still the one that was shown.
 */
import { createHash } from 'node:crypto';
import { formatCurrency } from '@/common/money/money';
import { selfRechargePaths } from '@/feature/purchases/selfRecharge/paths';
import type {
  PreviewServiceRequest,
  PurchaseServiceRequest,
  SelfRechargeServicesRequest,
  ShopPackagePreview,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';
import { shopPaths } from '@/feature/purchases/shop/paths';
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
import { type Api, type Call, Refusal } from '../api';
import { findMember, findMethod, sell } from '../clubBilling';
import { addPurchase, findBookable } from '../clubSessions';
import { drawPdf } from '../seed/attachments';
import { agree, type ClubService, type RecurringPlan } from '../seed/clubGoods';

/**
 * A tenth of the price, rounded to a whole cent: 1995 cents give 200.
 */
const taxOn = (cents: number) => Math.round(cents / 10);
/**
 * A quantity of 0 stands for unlimited sessions and is charged as one unit. Four sessions at 2500
 * cents with 15 percent off give a list price of 10000, a discount of 1500 and a price of 8500.
 */
const priceOf = ({ cents, discountPercentage = 0 }: ClubService | RecurringPlan, quantity: number) => {
  const list = cents * (quantity || 1);
  const discount = Math.round((list * discountPercentage) / 100);
  return { list, discount, price: list - discount };
};

const pageOf = <Item extends { eventTypeID: string; levelID: string }>(
  all: Item[],
  { start, count, eventTypeId, levelId }: ShopListRequest,
) => {
  // An empty type or level in the request doesn't restrict the list.
  const fitting = all.filter(
    ({ eventTypeID, levelID }) => (!eventTypeId || eventTypeId === eventTypeID) && (!levelId || levelId === levelID),
  );
  return {
    items: fitting.slice(start, start + count),
    total: fitting.length,
    hasMore: start + count < fitting.length,
  };
};

// One-time purchases. Amounts are numbers in dollars.

const toPackage = (service: ClubService): ShopPackage => {
  // Both prices are before the discount, which is sent separately as a percentage. A percentage of
  // 0 or none adds no `saleItemDiscounts` at all.
  const { id, name, cents, quantity, discountPercentage, expiresInMonths, eventTypeID } = service;
  return {
    saleItemId: id,
    name,
    externalEventTypeID: eventTypeID,
    quantity: { default: quantity },
    unitPrice: cents / 100,
    defaultQuantityPrice: priceOf(service, quantity).list / 100,
    ...(discountPercentage && { saleItemDiscounts: [{ discountPercentage }] }),
    expiresIn: expiresInMonths,
  };
};

const getServices = ({ business, body }: Call<SelfRechargeServicesRequest>): { services: ShopServicePackage[] } => ({
  services: business.clubServices
    .filter(({ cents, eventTypeID, levelID }) => {
      // Free services are left out. Unlike in `pageOf`, the type and the level must both match, so
      // leaving one empty doesn't widen the list.
      return cents > 0 && eventTypeID === body.externalEventTypeID && levelID === body.levelID;
    })
    .map(({ id, name, description, cents, quantity, expiresInMonths, isVirtual = false }) => ({
      saleItemID: id,
      name,
      description: description ?? null,
      price: cents / 100,
      defaultQuantity: quantity,
      expiresInMonths,
      isVirtual,
    })),
});

/**
 * Preview and purchase both come through here, so a quantity that can be previewed can also be
 * bought.
 */
const findService = ({ business, body }: Call<PreviewServiceRequest>) => {
  const service = business.clubServices.find(({ id }) => id === body.saleItemID);
  if (!service) throw new Refusal(404, 'This is not sold any more.', 404);
  const isUnlimited = service.quantity === 0;
  // An unlimited service must be requested with a quantity of 0, and any other with a whole number
  // from 1. So 0 is refused for a pack of sessions, as is 1.5, and 1 is refused for an unlimited
  // service.
  if (isUnlimited ? body.quantity !== 0 : !(Number.isInteger(body.quantity) && body.quantity > 0)) {
    throw new Refusal(406, 'Please say how many sessions you would like.');
  }
  return service;
};

/**
 * Tax applies to the discounted price: 100 dollars less 15 is 85, plus 8.50 tax makes 93.50.
 */
const preview = (call: Call<PreviewServiceRequest>): ShopPackagePreview => {
  const { list, discount, price } = priceOf(findService(call), call.body.quantity);
  return {
    price: list / 100,
    discountAmount: discount / 100,
    discountedPrice: price / 100,
    taxAmount: taxOn(price) / 100,
    taxedFinalPrice: (price + taxOn(price)) / 100,
  };
};

/** Buys a service. Each request is a new purchase, as in the real club system, which can't detect a double press. */
const purchase = (call: Call<PurchaseServiceRequest>) => {
  const { business, account, body } = call;
  const service = findService(call);
  const { price } = priceOf(service, body.quantity);
  // The price is calculated again here and never taken from the request. Charging comes before
  // `addPurchase`, so a payment that throws adds no sessions.
  const paid = sell(findMember(call), body.accountInfoId, service.name, { price, tax: taxOn(price) });
  addPurchase(business, account.id, service, body.quantity, service.expiresInMonths);
  return { saleItemID: service.id, paid: paid / 100 };
};

// Recurring purchases. Amounts are formatted texts. The price of the sessions includes tax.

const money = (cents: number) => formatCurrency([], cents, 'USD', true);

/**
 * Tax is due on the extras alone. Sessions for 8000 cents and extras for 3000 give 300 tax and a
 * total of 11300; if the plan starts free, 3300 are due today.
 */
const dueToday = (plan: RecurringPlan) => {
  const sessions = plan.startsFree ? 0 : priceOf(plan, plan.quantity).price;
  const extras = plan.extras.reduce((sum, { cents }) => sum + cents, 0);
  return { sessions, extras, tax: taxOn(extras), total: sessions + extras + taxOn(extras) };
};

/**
 * `billing` shows the regular price of each period, and `purchaseToday` what is charged now. They
 * differ when the plan starts free or has extras.
 */
const toRecurring = (plan: RecurringPlan): ShopRecurringService => {
  const { list, discount, price } = priceOf(plan, plan.quantity);
  const today = dueToday(plan);
  // The list price and the discount are added only if there is a discount, since spreading 0 adds
  // nothing.
  const sessions = {
    unitPrice: money(plan.cents),
    serviceQuantity: String(plan.quantity),
    ...(discount && { extendedPrice: money(list), discount: money(discount) }),
  };
  // The session lines are missing from `purchaseToday` when the plan starts free, and the tax when
  // it is 0. Despite its name, `totalServiceQuantity` holds an amount of money.
  return {
    recurringServicePlanId: plan.id,
    recurringServicePlanName: plan.name,
    externalEventTypeID: plan.eventTypeID,
    autoRenew: plan.autoRenew,
    billing: {
      billingFrequency: plan.frequency,
      planFrequency: plan.frequency,
      invoiceTotal: money(price),
      ...sessions,
    },
    purchaseToday: {
      totalDueTodayAmount: money(today.total),
      ...(today.sessions && { ...sessions, totalServiceQuantity: money(today.sessions) }),
      ...(today.tax && { taxAmount: money(today.tax) }),
    },
  };
};

const findPlan = ({ business, body }: Call<AgreementRequest>) => {
  const plan = business.recurringPlans.find(({ id }) => id === body.recurringServicePlanId);
  if (!plan) throw new Refusal(404, 'This service is not sold any more.', 404);
  return plan;
};

/** The hash changes when anything in the plan changes. */
const hashOf = (plan: RecurringPlan) => createHash('sha1').update(JSON.stringify(plan)).digest('hex');

const previewRecurring = (call: Call<AgreementRequest>): ShopRecurringPreview => {
  const plan = findPlan(call);
  return {
    recurringServices: {
      ...toRecurring(plan),
      webTerms: `<h2>${plan.name}</h2><p>Sessions that aren’t taken end with the period. You may cancel in the club or in the app${
        plan.cancelCents ? `, for a fee of ${money(plan.cancelCents)}` : ''
      }.</p>`,
      additionalCatalogItems: plan.extras.map(({ id, name, cents }) => ({
        additionalCatalogItemId: id,
        additionalCatalogItemName: name,
        additionalCatalogItemAmount: money(cents),
      })),
      validationHash: hashOf(plan),
    },
  };
};

/**
 * Everything that can be refused is checked before the charge, and the agreement and the sessions
 * follow after it.
 */
const purchaseRecurring = (call: Call<RecurringPurchaseRequest>): { recurringServices: ShopRecurringService } => {
  const { business, account, body } = call;
  const plan = findPlan(call);
  const member = findMember(call);
  // Compares the whole plan, not just its price, so a change to the extras, the cancellation fee
  // or the frequency also sends the member back to the preview.
  if (body.validationHash !== hashOf(plan)) {
    throw new Refusal(406, 'This service has changed. Please look at it once more before you buy it.');
  }
  // The result isn't needed. The method for the later payments is looked up before the charge, so
  // that an error here leaves the member uncharged.
  findMethod(member, body.recurringAccountInfoId);
  const { total, tax } = dueToday(plan);
  // Nothing is sold when nothing is due, as with a free start without extras. `sell` takes price
  // and tax apart, so a total of 11300 with 300 tax is passed as 11000 and 300.
  if (total) sell(member, body.accountInfoId, plan.name, { price: total - tax, tax });
  business.recurringAgreements[account.id] ??= [];
  const agreements = business.recurringAgreements[account.id];
  // The number is built before the agreement is added: account 7 with two agreements gets RS7102.
  // The newest goes first. Numbers stay unique as long as agreements aren't removed from this
  // list.
  agreements.unshift(agree(`RS${account.id}${100 + agreements.length}`, plan));
  // No expiry is passed here, unlike in `purchase`, where it comes from the service.
  addPurchase(business, account.id, plan, plan.quantity);
  return { recurringServices: toRecurring(plan) };
};

const getEventType = ({ business, body }: Call<EventTypeRequest>): EventTypeDetails => {
  // The request has no level, so the lookup goes by the event type alone.
  const found = findBookable(business, { eventTypeID: body.externalEventTypeID });
  if (!found) throw new Refusal(404, 'The club does not offer this any more.', 404);
  return { category: found.category, eventTypeId: body.externalEventTypeID, name: found.name };
};

export const clubShopApi: Api = {
  [shopPaths.getPackageServices]: ({ business, body }: Call<ShopListRequest>): PackagePage => {
    // `page` keeps the total and `hasMore`, which describe all matches. Only the items of this
    // page are converted.
    const { items, ...page } = pageOf(business.clubServices, body);
    return { singleServices: items.map(toPackage), ...page };
  },
  [shopPaths.getRecurringServices]: ({ business, body }: Call<ShopListRequest>): RecurringPage => {
    const { items, ...page } = pageOf(business.recurringPlans, body);
    return { recurringServices: items.map(toRecurring), ...page };
  },
  [selfRechargePaths.getServices]: getServices,
  [selfRechargePaths.previewService]: preview,
  [selfRechargePaths.purchaseService]: purchase,
  [shopPaths.previewRecurringService]: previewRecurring,
  [shopPaths.purchaseRecurringService]: purchaseRecurring,
  // The document is drawn anew from the current plan at each request. Base64 turns its bytes into
  // text that fits in a JSON answer.
  [shopPaths.getAgreement]: (call: Call<AgreementRequest>) => {
    const { name, frequency } = findPlan(call);
    const lines = ['Recurring service agreement', name, `Paid ${frequency.toLowerCase()}`];
    return { documentTemplatePdf: drawPdf(lines).toString('base64') };
  },
  [shopPaths.getEventTypeDetails]: getEventType,
};
