import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Currency } from '@/common/money/types';
import { appConstants } from '@/core/server/constants';
import { RefusalCode } from '@/core/server/refusalCodes';
import { paymentInfoPaths as paths } from '@/feature/purchases/paymentInfo/paths';
import {
  type CardUpdate,
  type ClubPaymentMethod,
  gatewayStatuses,
  type PaymentHistoryWindow,
  PaymentMethodTypes,
  type PaymentSlot,
  paymentSlotNames,
} from '@/feature/purchases/paymentInfo/types';
import { type Api, type Call, Download, Refusal } from '../api';
import { findMember, findMethod, isExpired, moveToSlot } from '../clubBilling';
import { typeface } from '../page';

const currencies: Currency[] = [
  { code: 'USD', symbol: '$', isSymbolFirst: true, decimals: 2 },
  { code: 'CAD', symbol: 'CA$', isSymbolFirst: true, decimals: 2 },
  { code: 'EUR', symbol: '€', isSymbolFirst: true, decimals: 2 },
  { code: 'GBP', symbol: '£', isSymbolFirst: true, decimals: 2 },
  { code: 'JPY', symbol: '¥', isSymbolFirst: true, decimals: 0 },
  { code: 'SEK', symbol: 'kr', isSymbolFirst: false, decimals: 2 },
];

// The pay page. It belongs to the billing system, which identifies the user by the agreement in the address.

const payPage = `https://pay.${appConstants.InternalDomainUrl}/payPage`;
const agreementOf = (userID: number) => `agreement-of-${userID}`;

const brands: Record<string, [name: string, detail: string] | undefined> = {
  '4': ['Visa', 'visacredit'],
  '5': ['MasterCard', 'mastercredit'],
  '3': ['American Express', 'amex'],
  '6': ['Discover', 'discovercredit'],
};

type Entry = Record<'agreement' | 'kind' | 'first' | 'last' | 'number' | 'month' | 'year' | 'bank', string>;
const toMethod = ({ kind, first, last, number, month, year, bank }: Entry): ClubPaymentMethod => {
  const accountInfoId = `A${randomUUID().slice(0, 8)}`;
  const lastFour = number.slice(-4);
  if (kind === 'eft') {
    return {
      accountInfoId,
      paymentMethodType: PaymentMethodTypes.EFT,
      paymentSlots: [],
      clubAccountBankAccount: {
        accountFirstName: first,
        accountLastName: last,
        accountNumberLastFour: lastFour,
        accountBankName: bank,
      },
    };
  }
  return {
    accountInfoId,
    paymentMethodType: PaymentMethodTypes.CREDIT_CARD,
    paymentSlots: [],
    creditCardInfo: {
      creditCardFirstName: first,
      creditCardLastName: last,
      creditCardType: brands[number[0]]?.[0] ?? 'Card',
      creditCardAccountNumberLastFour: lastFour,
      creditCardExpMonth: month,
      creditCardExpYear: year,
    },
  };
};

const plainId = (id: string) => id.replaceAll('-', '');

/** A script instead of JSON, because the page runs in an iframe without access to responses from other origins. */
const saveEntry = ({ business, query }: Pick<Call, 'business' | 'query'>) => {
  const entry = query as Entry;
  const userID = Number(/\d+$/.exec(entry.agreement)?.[0]);
  if (agreementOf(userID) !== entry.agreement) throw new Refusal(403, 'This page has expired', 403);
  const id = randomUUID();
  business.payPageEntries[plainId(id)] = { userID, method: toMethod(entry) };
  return new Download('text/javascript', `done(${JSON.stringify(id)})`);
};

export const findEntry = ({ business, account }: Call, id: string) => {
  const entry = business.payPageEntries[plainId(id)];
  if (entry?.userID !== account.id) throw new Refusal(404, 'Nothing was entered on the pay page.', 404);
  return entry;
};

const hasLetters = (name = '') => /^\p{L}[\p{L} '-]*$/u.test(name);

const takeOver = (call: Call<{ payPageBillingInfoTransactionId: string }>) => {
  const id = call.body.payPageBillingInfoTransactionId;
  const { method } = findEntry(call, id);
  const { creditCardInfo: card, clubAccountBankAccount: account } = method;
  if (!hasLetters(card?.creditCardFirstName ?? account?.accountFirstName)) {
    throw new Refusal(406, 'First name', RefusalCode.clubPayerFirstNameInvalid);
  }
  if (!hasLetters(card?.creditCardLastName ?? account?.accountLastName)) {
    throw new Refusal(406, 'Last name', RefusalCode.clubPayerLastNameInvalid);
  }
  const { methods } = findMember(call);
  // The first payment method is used for all payments.
  if (!methods.length) method.paymentSlots = card ? ['ClubBilling', 'CardOnFile'] : ['ClubBilling'];
  methods.push(method);
  delete call.business.payPageEntries[plainId(id)];
  return { code: 0 };
};

const getTransactionDetails = (call: Call<{ transactionId: string }>) => {
  const { creditCardInfo } = findEntry(call, call.body.transactionId).method;
  const detail = Object.values(brands).find((brand) => brand?.[0] === creditCardInfo?.creditCardType)?.[1];
  return {
    result: creditCardInfo
      ? { accountType: 'card', detailAccountType: detail ?? 'card' }
      : { accountType: 'eft', detailAccountType: 'eftchecking' },
  };
};

// Payment slots

type SlotChange = Call<{ targetSlot: PaymentSlot; accountInfoId: string }>;

const assign = (call: SlotChange) => {
  const member = findMember(call);
  const { targetSlot, accountInfoId } = call.body;
  const method = findMethod(member, accountInfoId);
  if (isExpired(method)) {
    throw new Refusal(406, 'This card has expired.', RefusalCode.clubPaymentMethodNotAllowed);
  }
  if (targetSlot === paymentSlotNames.cardOnFile && !method.creditCardInfo) {
    throw new Refusal(406, 'Only cards can be used for one-time purchases.');
  }
  moveToSlot(member, targetSlot === paymentSlotNames.primary ? 'ClubBilling' : 'CardOnFile', accountInfoId);
  return { code: 0 };
};

const reset = (call: SlotChange) => {
  const method = findMethod(findMember(call), call.body.accountInfoId);
  if (call.body.targetSlot === paymentSlotNames.primary) {
    throw new Refusal(406, 'Your membership needs a payment method. Please choose another one for it.');
  }
  method.paymentSlots = method.paymentSlots?.filter((slot) => slot !== 'CardOnFile');
  return { code: 0 };
};

const remove = (call: Call<{ accountInfoId: string }>) => {
  const member = findMember(call);
  const method = findMethod(member, call.body.accountInfoId);
  if (method.paymentSlots?.includes('ClubBilling')) {
    throw new Refusal(406, 'This payment method pays your membership. Please choose another one for it first.');
  }
  member.methods = member.methods.filter((one) => one !== method);
  return { code: 0 };
};

const renew = (call: Call<CardUpdate>) => {
  const { accountInfoId, cardExpMonth, cardExpYear } = call.body;
  const method = findMethod(findMember(call), accountInfoId);
  if (!method.creditCardInfo) throw new Refusal(406, 'Only cards can be renewed.');
  if (!method.paymentSlots?.length) throw new Refusal(406, 'This card is not used to pay for anything.');
  Object.assign(method.creditCardInfo, { creditCardExpMonth: cardExpMonth, creditCardExpYear: cardExpYear });
  return { code: 0 };
};

// Payment history

/** Returns the payments between two dates. The times of the dates are ignored. */
const pageOf = <Entry extends { date: string }>(all: Entry[], { startDate, endDate }: PaymentHistoryWindow) => {
  const [first, last] = [startDate.slice(0, 10), endDate.slice(0, 10)];
  return {
    entries: all.filter(({ date }) => date >= first && date <= last),
    hasMore: all.some(({ date }) => date < first),
  };
};

export const paymentInfoApi: Api = {
  /** Online payments are available in the studio only. Clubs have their own billing system. */
  [paths.getAccount]: ({ business, account }) =>
    business.clubMembers[account.id] || account.groupID !== 10
      ? { gatewayStatus: gatewayStatuses.notLive }
      : { stripePublishKey: 'pk_sandbox', gatewayStatus: gatewayStatuses.live },
  [paths.getCardList]: ({ account, body }: Call<{ userID: number }>) => {
    if (body.userID !== account.id) throw new Refusal(403, 'Not your card', 403);
    return {
      cards:
        account.key === 'fullClient' ? [{ cardID: 'card_1', name: 'Clara Hill', brand: 'Visa', last4: '4242' }] : [],
    };
  },
  [paths.getAllCurrencies]: () => ({ currencies }),

  [paths.getPaymentMethods]: (call) => ({ paymentMethods: findMember(call).methods }),
  [paths.assignToSlot]: assign,
  [paths.resetSlot]: reset,
  [paths.deletePaymentMethod]: remove,
  [paths.updateCard]: renew,

  [paths.getPayPageUrl]: (call) => {
    findMember(call);
    return { url: `${payPage}?agreement=${agreementOf(call.account.id)}&lang=en` };
  },
  [paths.assignTransaction]: takeOver,
  [paths.getTransactionDetails]: getTransactionDetails,
  payPage: {
    open: true,
    handle: () =>
      new Download(
        'text/html',
        readFileSync('sandbox/pages/payPage.html', 'utf8').replace('<style>', `<style>${typeface('Mulish')}`),
      ),
  },
  'payPage/save.js': { open: true, handle: saveEntry },

  [paths.getPaymentHistory]: (call: Call<PaymentHistoryWindow>) => {
    const { entries, hasMore } = pageOf(findMember(call).dues, call.body);
    return { paymentHistory: entries, hasMore };
  },
  [paths.getPOSTransactions]: (call: Call<PaymentHistoryWindow & { memberId?: string }>) => {
    const member = findMember(call);
    const { memberId } = call.body;
    const buyer = memberId ? member.relatives.find((one) => one.memberId === memberId) : member;
    if (!buyer) throw new Refusal(403, 'Not on your account', 403);
    const { entries, hasMore } = pageOf(buyer.purchases, call.body);
    return { transactions: entries, hasMore };
  },
  [paths.getSecondaryMembers]: (call) => ({
    members: findMember(call).relatives.map(({ purchases: _, ...relative }) => relative),
  }),
};
