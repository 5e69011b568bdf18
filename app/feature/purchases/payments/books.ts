import { forkJoin, map, type Observable } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Services } from '@/core/store/state';
import { toCents } from '@/feature/purchases/makePayment/amount';

/**
 * How often the member has paid this sum since yesterday, among the dues and among what was bought in the club. Payments carry
 * no ids, and the books have names of their own: it may have been for something else.
 */
export const countInBooks$ = (
  amount: number,
  { paymentInfoService }: Pick<Services, 'paymentInfoService'>,
): Observable<number> => {
  // Clubs have their own midnight.
  const days = {
    startDate: dayjs.utc().subtract(1, 'day').startOf('day').format(APIDateTimeFormat),
    endDate: dayjs.utc().add(1, 'day').endOf('day').format(APIDateTimeFormat),
  };
  return forkJoin([
    paymentInfoService.getXOLPaymentHistory$(days),
    paymentInfoService.getXOLPOSTransactions$(days),
  ]).pipe(
    map(([dues, purchases]) => [...dues.data, ...purchases.data]),
    map((all) => all.filter(({ paid }) => toCents(paid) === toCents(amount)).length),
  );
};
