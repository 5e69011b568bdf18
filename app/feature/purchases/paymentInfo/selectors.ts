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
/** Of the business's account: money comes in only while its gateway is live. */
export const paymentStatus = ({ stripePublishKey, gatewayStatus }: PaymentAccount): PaymentStatus =>
  stripePublishKey && gatewayStatus === gatewayStatuses.live ? paymentStatuses.enabled : paymentStatuses.notEnabled;
/** Can the business be paid online? */
export const isPaymentEnabled = ({ paymentInfo }: RootState) => enabled(paymentInfo.paymentStatus);

export const inProgress = ({ paymentInfo }: RootState) => paymentInfo.inProgress;
export const currencies = ({ paymentInfo }: RootState) => paymentInfo.currencies;

const listedMethods = (state: RootState) => state.paymentInfo.XOLPaymentMethods[User.id(state, true)];
/** The signed-in member's cards and bank accounts, in the server's order. */
export const xolPaymentMethods = createSelector([listedMethods], (methods) =>
  (methods ?? []).map(buildPaymentMethodData),
);
/** Nothing is known of them yet, or they could not be loaded. */
export const areMethodsMissing = (state: RootState) => Group.isXOLGroupEnabled(state) && !listedMethods(state);

export const getPaymentMethodById = (state: RootState, accountInfoId?: string | number) =>
  xolPaymentMethods(state).find((method) => method.accountInfoId === String(accountInfoId));
/**
 * What a member has chosen to pay with, as it is now: renewed since, or gone and so not chosen any longer. Whatever keeps a
 * choice reads it through this.
 */
export const getChosenMethod = (state: RootState, chosen?: StoredPaymentMethod | null) => {
  if (!chosen) return undefined;
  return listedMethods(state) ? getPaymentMethodById(state, chosen.accountInfoId) : chosen;
};

type Place = {
  /** What the payment is: dues, or something that is paid once in the club. Members name a method for each. */
  namedFor: 'isPrimary' | 'isCardOnFile';
  takesBankAccounts?: boolean;
};
/**
 * What pays at a place: the chosen method, else the one that is named for it, else any other, as long as it can pay there. When
 * none can, it is the one that the member would expect, and `useObstacle` says what is wrong with it.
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
/** Whose purchases in the club are shown, when not the user's. Who has left the account counts as not chosen. */
export const selectedMember = ({ paymentInfo: { secondaryMembers, selectedMemberId } }: RootState) =>
  secondaryMembers?.members.find(({ memberId }) => memberId === selectedMemberId);
export const paymentPOSTransactions = (state: RootState) =>
  state.paymentInfo.posTransactions[selectedMember(state)?.memberId ?? User.id(state)];
