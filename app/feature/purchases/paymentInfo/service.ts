import { map } from 'rxjs';
import type { Currency } from '@/common/money/types';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Lookup, Values } from '@/core/server/types';
import { paymentInfoPaths as paths } from '@/feature/purchases/paymentInfo/paths';
import type {
  CardUpdate,
  ClubPaymentMethod,
  PaymentAccount,
  PaymentDue,
  PaymentHistoryWindow,
  PaymentSlot,
  PayPageTransactionDetails,
  PosTransaction,
  SecondaryMembers,
  StoreCard,
} from '@/feature/purchases/paymentInfo/types';
import type { StoreProduct } from '@/feature/purchases/storeProducts/types';

type MoreFollows = { hasMore?: boolean };

export class PaymentInfoService {
  constructor(private readonly service: RequestService) {}

  getPlanList$(filter: object = {}) {
    return this.service
      .read$<{ plans: StoreProduct[] }>({ url: paths.getPlanList, body: { filter } })
      .pipe(map(({ data }) => readList(listIn(data, 'plans'), 'planID', 'name')));
  }

  // The business's payment account

  getAccount() {
    return this.service.read$<PaymentAccount>({ url: paths.getAccount }).pipe(map(({ data }) => data));
  }

  getCard(userID: number) {
    return this.service
      .read$<{ cards?: StoreCard[] }>({ url: paths.getCardList, body: { userID } })
      .pipe(map(({ data }) => readList(data.cards ?? [], 'cardID')));
  }

  getAllCurrencies$() {
    return this.service
      .read$<{ currencies: Currency[] }>({ url: paths.getAllCurrencies })
      .pipe(map(({ data }) => readList(data.currencies, 'code', 'symbol', 'decimals')));
  }

  // The next requests are for a member's cards and bank accounts.

  getXOLPaymentMethods$() {
    return this.readMethods$().pipe(map((methods) => readList(methods, 'paymentMethodType')));
  }

  /** All payment methods, also those without a type, which can't be shown. */
  private readMethods$(options?: ListOptions) {
    return this.service
      .read$<{ paymentMethods: ClubPaymentMethod[] }>({ url: paths.getPaymentMethods })
      .pipe(map(({ data }) => readList(listIn(data, 'paymentMethods', options), readMethod, 'accountInfoId')));
  }

  /** Returns the address of the page on which a card or a bank account is entered. */
  addXOLPaymentMethod$() {
    return this.service.read$<{ url?: string }>({ url: paths.getPayPageUrl }).pipe(
      map(({ data: { url } }) => {
        if (!url) throw new Error('The answer lacks the address of the page');
        return url;
      }),
    );
  }

  assignPaymentMethodByTransactionID$(payPageBillingInfoTransactionId: string, look: Lookup<unknown, string[]>) {
    return this.service.add$({ url: paths.assignTransaction, body: { payPageBillingInfoTransactionId } }, look);
  }

  /** Returns only the type of the card or account, because the other details must not be stored on the phone. */
  getDetailByTransactionIdMethod$(transactionId: string) {
    return this.service
      .read$<PayPageTransactionDetails>({ url: paths.getTransactionDetails, body: { transactionId } })
      .pipe(
        map(({ data: { result } }): PayPageTransactionDetails => {
          const { accountType, detailAccountType } = result ?? {};
          return { result: { accountType, detailAccountType } };
        }),
      );
  }

  updateXOLPaymentMethod$(card: CardUpdate) {
    return this.change$(paths.updateCard, card);
  }

  assignPaymentMethodToPaymentSlot$(body: { targetSlot: PaymentSlot; accountInfoId: string }) {
    return this.change$(paths.assignToSlot, body);
  }

  resetPaymentSlot$(body: { accountInfoId: string; targetSlot: PaymentSlot }) {
    return this.change$(paths.resetSlot, body);
  }

  /** If the payment method no longer exists, the deletion counts as successful, even if the server reports an error. */
  deletePaymentMethod$(accountInfoId: string) {
    return this.service.remove$({
      url: paths.deletePaymentMethod,
      body: { accountInfoId },
      record: records.paymentMethods(),
      read$: (own) => new PaymentInfoService(own).readMethods$({ isListRequired: true }),
      when: (methods) => methods.some((method) => method.accountInfoId === accountInfoId),
    });
  }

  // Payment history

  getXOLPaymentHistory$(window: PaymentHistoryWindow) {
    return this.service
      .read$<{ paymentHistory: PaymentDue[] } & MoreFollows>({
        url: paths.getPaymentHistory,
        body: { start: 0, count: 0, ...window },
      })
      .pipe(
        map(({ data }) => ({
          data: readList(listIn(data, 'paymentHistory'), 'date'),
          hasMore: data.hasMore === true,
        })),
      );
  }

  /** Returns the purchases in the club, the oldest first. Dues come in the opposite order. A missing tax becomes 0. */
  getXOLPOSTransactions$(window: PaymentHistoryWindow, memberId?: string) {
    return this.service
      .read$<{ transactions: PosTransaction[] } & MoreFollows>({
        url: paths.getPOSTransactions,
        body: { start: 0, count: 0, ...window, memberId },
      })
      .pipe(
        map(({ data }) => ({
          data: readList(listIn(data, 'transactions'), (sold) => ({ ...sold, tax: sold.tax ?? 0 }), 'date'),
          hasMore: data.hasMore === true,
        })),
      );
  }

  getSecondaryMembersForTheUser$() {
    return this.service
      .read$<SecondaryMembers>({ url: paths.getSecondaryMembers })
      .pipe(map(({ data }) => ({ members: readList(data.members ?? [], 'memberId') })));
  }

  private change$(url: string, body: Values) {
    return this.service.set$({ url, body, isPlain: true, record: records.paymentMethods() });
  }
}

const pick = <Whole extends object, Name extends keyof Whole>(whole: Whole | undefined, ...names: Name[]) =>
  whole && (Object.fromEntries(names.map((name) => [name, whole[name]])) as Pick<Whole, Name>);

/**
 * Copies only the fields that the app needs. The list is stored on the phone, so all other data of a card or account must be
 * left out.
 */
const readMethod = (method: ClubPaymentMethod): ClubPaymentMethod => ({
  accountInfoId: String(method.accountInfoId),
  paymentMethodType: method.paymentMethodType,
  paymentSlots: method.paymentSlots,
  creditCardInfo: pick(
    method.creditCardInfo,
    'creditCardFirstName',
    'creditCardLastName',
    'creditCardType',
    'creditCardAccountNumberLastFour',
    'creditCardExpMonth',
    'creditCardExpYear',
  ),
  clubAccountBankAccount: pick(
    method.clubAccountBankAccount,
    'accountFirstName',
    'accountLastName',
    'accountNumberLastFour',
    'accountBankName',
  ),
});

declare module '@/core/store/state' {
  interface Services {
    paymentInfoService: PaymentInfoService;
  }
}
