import { createSelector } from 'reselect';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { buildPaymentMethodData, canPay } from '@/feature/purchases/paymentInfo/cards';
import {
  gatewayStatuses,
  type PaymentAccount,
  type PaymentStatus,
  paymentStatuses,
  type StoredPaymentMethod,
} from '@/feature/purchases/paymentInfo/types';

export const enabled = (status?: PaymentStatus) => status === paymentStatuses.enabled;
/** The status of the business's account. It can receive payments only while its gateway is live. */
export const paymentStatus = ({ stripePublishKey, gatewayStatus }: PaymentAccount): PaymentStatus =>
  stripePublishKey && gatewayStatus === gatewayStatuses.live ? paymentStatuses.enabled : paymentStatuses.notEnabled;
/** Whether clients can pay the business online. */
export const isPaymentEnabled = ({ paymentInfo }: RootState) => enabled(paymentInfo.paymentStatus);

export const inProgress = ({ paymentInfo }: RootState) => paymentInfo.inProgress;
export const currencies = ({ paymentInfo }: RootState) => paymentInfo.currencies;

const listedMethods = (state: RootState) => state.paymentInfo.XOLPaymentMethods[User.id(state, true)];
/** The current user's cards and bank accounts, in the server's order. */
export const xolPaymentMethods = createSelector([listedMethods], (methods) =>
  (methods ?? []).map(buildPaymentMethodData),
);
/**
 * Whether the payment methods couldn't be loaded at all, or not again after a change. The stored ones may then contain a card
 * that the member has replaced, so nothing can be paid until they are loaded.
 */
export const areMethodsOutdated = (state: RootState) => state.paymentInfo.outdatedMethodsOf === User.id(state, true);
/**
 * Whether the app doesn't know the payment methods, because they are still loading or failed to load. An outdated empty list
 * doesn't count as known, because the member may have just added the first one.
 */
export const areMethodsMissing = (state: RootState) => {
  const methods = listedMethods(state);
  return Group.isXOLGroupEnabled(state) && (!methods || (!methods.length && areMethodsOutdated(state)));
};

export const getPaymentMethodById = (state: RootState, accountInfoId?: string | number) =>
  xolPaymentMethods(state).find((method) => method.accountInfoId === String(accountInfoId));
/**
 * Returns the current data of a selected payment method, or `undefined` if the method was deleted. The data in the stored
 * selection may be outdated, so always read a selection with this function.
 */
export const getChosenMethod = (state: RootState, chosen?: StoredPaymentMethod | null) => {
  if (!chosen) return undefined;
  return listedMethods(state) ? getPaymentMethodById(state, chosen.accountInfoId) : chosen;
};

type Place = {
  /** Which default method to use: the one for membership dues, or the one for purchases in the club. */
  namedFor: 'isPrimary' | 'isCardOnFile';
  takesBankAccounts?: boolean;
};
/**
 * Returns the payment method that pays. Tries the selected one first, then the default, then all others, and skips methods that
 * can't be charged. If none can be charged, returns the first one, and `useObstacle` says why it can't.
 */
export const getPayingMethod = (
  state: RootState,
  { namedFor, takesBankAccounts }: Place,
  chosen?: StoredPaymentMethod | null,
) => {
  const methods = xolPaymentMethods(state);
  const inOrder = [getChosenMethod(state, chosen), methods.find((method) => method[namedFor]), ...methods].filter(
    (method) => method !== undefined,
  );
  return inOrder.find((method) => canPay(method, takesBankAccounts)) ?? inOrder[0];
};

export const paymentHistory = (state: RootState) => state.paymentInfo.paymentHistory[User.id(state)];
/**
 * The other member whose purchases are shown. `undefined` for the current user, or if that member is no longer on the account.
 */
export const selectedMember = ({ paymentInfo: { secondaryMembers, selectedMemberId } }: RootState) =>
  secondaryMembers?.members.find(({ memberId }) => memberId === selectedMemberId);
export const paymentPOSTransactions = (state: RootState) =>
  state.paymentInfo.posTransactions[selectedMember(state)?.memberId ?? User.id(state)];
