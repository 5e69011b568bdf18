import { catchError, forkJoin, map, type Observable, of, timeout } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Services } from '@/core/store/state';
import { toCents } from '@/feature/purchases/makePayment/amount';
import type { Books, PaymentNote } from '@/feature/purchases/payments/notes';

/** Milliseconds. A list that takes longer holds up nobody's payment. */
export const PATIENCE = 8000;

/** Clubs have their own midnight. A phone that travels asks for the same days as before. */
const daysSince = (time: string) => ({
  startDate: dayjs.utc(time).subtract(1, 'day').startOf('day').format(APIDateTimeFormat),
  endDate: dayjs.utc().add(1, 'day').endOf('day').format(APIDateTimeFormat),
});

const plain = (name = '') => name.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');

type Entry = { paid?: number; description?: string };
/** Books shorten names or add to them. Where one is missing, the sum is all there is to compare. */
const isFor =
  ({ amount, name }: Pick<PaymentNote, 'amount' | 'name'>) =>
  ({ paid, description }: Entry) => {
    const [wanted, listed] = [plain(name), plain(description)];
    return toCents(paid) === toCents(amount) && (wanted.includes(listed) || listed.includes(wanted));
  };

/**
 * Looks where a payment shows: how often this amount was paid since, among the dues and among what was bought in the club, and
 * what else changes with it. Payments carry no ids, so it has gone through once one of these says something else than before.
 */
export const readBooks$ = (
  payment: Pick<PaymentNote, 'amount' | 'name' | 'time'>,
  { paymentInfoService }: Pick<Services, 'paymentInfoService'>,
  record$: () => Observable<unknown> = () => of(null),
): Observable<Books> => {
  const count = ({ data }: { data: Entry[] }) => data.filter(isFor(payment)).length;
  const days = daysSince(payment.time);
  // What is free isn't in the lists of payments, and what somebody has yet to pay for is no proof of it.
  const payments = payment.amount
    ? [
        paymentInfoService.getXOLPaymentHistory$(days).pipe(map(count)),
        paymentInfoService.getXOLPOSTransactions$(days).pipe(map(count)),
      ]
    : [];
  const records: Observable<unknown>[] = [...payments, record$()];
  return forkJoin(
    records.map((one) =>
      one.pipe(
        timeout(PATIENCE),
        map((said) => (typeof said === 'number' ? said : JSON.stringify(said ?? null))),
        catchError(() => of(null)),
      ),
    ),
  );
};

/** What couldn't be read then or now proves nothing, and neither does a payment that is gone. */
export const haveChanged = (before: Books, now: Books) =>
  before.some((said, index) => {
    const says = now[index];
    if (said === null || says === null) return false;
    return typeof said === 'number' ? Number(says) > said : says !== said;
  });
