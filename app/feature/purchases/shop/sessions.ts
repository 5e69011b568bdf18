import { dayjs } from '@/common/dates/dayjs';
import { dateFormat } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import type { ShopPackage, ShopRecurringService } from '@/feature/purchases/shop/types';

const { sessions, unlimitedSessions } = strings.xolShopStrings;

/** The number of sessions as a text, and the label for a row with that number. */
export const formatQuantityWithSessions = (quantity?: number | string) => {
  const count = Number(quantity);
  if (count === 0) return { quantityWithSessionText: unlimitedSessions, sessionText: sessions };
  const word = count === 1 ? strings.recurringServiceStrings.session : sessions;
  return { quantityWithSessionText: Number.isNaN(count) ? '' : `${count} ${word}`, sessionText: word };
};

/** The expiry date of something that is bought today. */
export const getDateAfterMonths = (months: number) => dayjs().add(months, 'month').format(dateFormat);

export const isAutoRenewal = ({ autoRenew }: ShopRecurringService) => autoRenew === true;

/** Whether the package can be bought. The club's list also has packages without a price or sessions. */
export const isForSale = ({ quantity, unitPrice }: ShopPackage) => quantity.default > 0 && unitPrice > 0;
