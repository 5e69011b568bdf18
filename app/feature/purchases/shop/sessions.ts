import { dayjs } from '@/common/dates/dayjs';
import { dateFormat } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import type { ShopPackage, ShopRecurringService } from '@/feature/purchases/shop/types';

const { sessions, unlimitedSessions } = strings.xolShopStrings;

/** How many sessions there are, in words, and what a row with their number is called. */
export const formatQuantityWithSessions = (quantity?: number | string) => {
  const count = Number(quantity);
  if (count === 0) return { quantityWithSessionText: unlimitedSessions, sessionText: sessions };
  const word = count === 1 ? strings.recurringServiceStrings.session : sessions;
  return { quantityWithSessionText: Number.isNaN(count) ? '' : `${count} ${word}`, sessionText: word };
};

/** The last day of what is bought today. */
export const getDateAfterMonths = (months: number) => dayjs().add(months, 'month').format(dateFormat);

export const isAutoRenewal = ({ autoRenew }: ShopRecurringService) => autoRenew === true;

/** The club also lists what has no price or no sessions. */
export const isForSale = ({ quantity, unitPrice }: ShopPackage) => quantity.default > 0 && unitPrice > 0;
