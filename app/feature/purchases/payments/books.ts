import { forkJoin, map, type Observable } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getServerTime } from '@/core/server/serverClock';
import type { Services } from '@/core/store/state';
import { toCents } from '@/feature/purchases/makePayment/amount';

/**
 * How many payments of this amount the member has made since yesterday, both dues and purchases. Only the amount is compared,
 * because payments have no ids and their descriptions differ from the names in the app. So a payment may have been for
 * something else.
 */
export const countInBooks$ = (
  amount: number,
  { paymentInfoService }: Pick<Services, 'paymentInfoService'>,
): Observable<number> => {
  // Includes tomorrow, because in the club's time zone the next day may already have begun.
  const today = dayjs.utc(getServerTime());
  const days = {
    startDate: today.subtract(1, 'day').startOf('day').format(APIDateTimeFormat),
    endDate: today.add(1, 'day').endOf('day').format(APIDateTimeFormat),
  };
  return forkJoin([
    paymentInfoService.getXOLPaymentHistory$(days),
    paymentInfoService.getXOLPOSTransactions$(days),
  ]).pipe(
    map(([dues, purchases]) => [...dues.data, ...purchases.data]),
    map((all) => all.filter(({ paid }) => toCents(paid) === toCents(amount)).length),
  );
};
