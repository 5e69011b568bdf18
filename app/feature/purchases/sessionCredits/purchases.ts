import { getDateMoment, MomentFormat } from '@/common/dates/dateHelpers';
import { strings } from '@/core/strings/strings';
import type { ProductSubscription, SubscribedPlan } from '@/feature/purchases/sessionCredits/types';

const { purchase: texts, sessionTracking } = strings;

export type PurchaseSection = {
  productType: SubscribedPlan['productType'];
  title: string;
  data: ProductSubscription[];
};

const titles = { core: texts.core, addon: texts.addons, session: texts.sessions };
const kinds = Object.keys(titles) as (keyof typeof titles)[];

/**
 * Returns a section for each type of product, even if it is empty. Paid session packs are left out, because they appear as
 * session credits.
 */
export const getPurchaseSections = (purchases: ProductSubscription[]): PurchaseSection[] =>
  kinds.map((productType) => ({
    productType,
    title: titles[productType],
    data: purchases.filter(
      ({ plan, status }) => plan.productType === productType && (productType !== 'session' || status === 'pending'),
    ),
  }));

export const getSingleProductTitle = (productType: SubscribedPlan['productType']) =>
  ({ core: texts.core, addon: texts.addon, session: texts.session })[productType];

const { onTime, recurring } = sessionTracking;
export const getPaymentType = ({ planType }: SubscribedPlan) =>
  ({ plan: recurring, package: onTime.trim(), free: '-' })[planType] ?? '';

/** "/month", "/2 weeks" */
export const getProductIntervalText = (interval = 1, intervalType?: string) => {
  if (!intervalType) return '';
  return interval > 1 ? `/${interval} ${intervalType}s` : `/${intervalType}`;
};

const dateOf = (date?: string) => (date ? getDateMoment(date, true).format(MomentFormat) : '');

/** The next date of a purchase, with a label such as "Renews on". */
export const getPurchaseDate = ({ status, startDate, endDate, nextRenewDate }: ProductSubscription) => {
  const describe = (title: string, date?: string, until?: string) => ({
    title,
    date: [dateOf(date), until && `${sessionTracking.until} ${dateOf(until)}`].filter(Boolean).join(' ') || '-',
  });
  if (status === 'pending' || status === 'upcoming') return describe(sessionTracking.startsOn, startDate, endDate);
  if ((status === 'active' || status === 'failing') && nextRenewDate) {
    return describe(sessionTracking.renewsOn, nextRenewDate, endDate);
  }
  return describe(sessionTracking.expiresOn, endDate);
};

export const canDecline = ({ status }: ProductSubscription) => status === 'upcoming';
/** Whether the client can decline or cancel the purchase. */
export const hasMenu = (purchase: ProductSubscription) => {
  const { plan, status } = purchase;
  if (canDecline(purchase) && plan.planType === 'plan') return true;
  return Boolean(plan.canCancel) && status !== 'canceled' && status !== 'pending';
};

/** Whether the client has only one product. Cancelling it ends their access to the app. */
export const isLastProduct = (purchases: ProductSubscription[]) =>
  purchases.filter(({ plan }) => plan.productType !== 'session').length <= 1;
