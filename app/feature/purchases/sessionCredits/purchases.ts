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

/** All kinds, also those of which nothing was bought. A pack that is paid for shows as session credits. */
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

/** What happens next to a purchase, and when. */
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
/** Is there anything that the client may do about it? */
export const hasMenu = (purchase: ProductSubscription) => {
  const { plan, status } = purchase;
  if (canDecline(purchase) && plan.planType === 'plan') return true;
  return Boolean(plan.canCancel) && status !== 'canceled' && status !== 'pending';
};

/** Does whoever declines the product lose the app with it? */
export const isLastProduct = (purchases: ProductSubscription[]) =>
  purchases.filter(({ plan }) => plan.productType !== 'session').length <= 1;
