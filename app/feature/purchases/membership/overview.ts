import { createSelector } from 'reselect';
import { getDateMoment, getFormattedDate, MomentFormat } from '@/common/dates/dateHelpers';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import { strings } from '@/core/strings/strings';
import { getMembership } from '@/feature/purchases/membership/selectors';
import {
  type MembershipDetails,
  type MembershipSection,
  MembershipStatus,
  MembershipViewActionTypes,
} from '@/feature/purchases/membership/types';
import { parseDate } from '@/feature/purchases/paymentInfo/history';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

const texts = strings.membership;

/** Formats a UTC time as a date in the user's time zone. */
export const formatDateToLocal = (date: string) => getDateMoment(date, true).format(MomentFormat);

const statuses: Record<string, string | undefined> = {
  [MembershipStatus.PendingCancellation]: texts.cancel.cancellationPending,
  [MembershipStatus.Cancelled]: texts.canceled,
};
/** A text for the user that says whether the membership renews automatically. Empty if the server doesn't say. */
export const getAutoRenew = ({ autoRenew }: MembershipDetails) =>
  autoRenew === undefined ? '' : autoRenew ? strings.moreMenu.yes : strings.moreMenu.none;

const ending: (string | undefined)[] = [MembershipStatus.PendingCancellation, MembershipStatus.Cancelled];
export const isEnding = ({ membershipStatus }: MembershipDetails) => ending.includes(membershipStatus);
export const getStatus = (status = '') => statuses[status] ?? status;

/** "03/01/27 - 04/30/27", or `undefined` if the membership isn't frozen. */
export const getFreezePeriod = ({ isFrozen, freezeStartDate, freezeEndDate }: MembershipDetails) =>
  isFrozen && freezeStartDate && freezeEndDate
    ? [freezeStartDate, freezeEndDate].map((date) => getFormattedDate(date.slice(0, 10), 'MM/DD/YY')).join(' - ')
    : undefined;

/** All details of the membership in sections. Row ids are unique across the sections. */
export const getMembershipSections = createSelector([getMembership, currencies], (membership, known) => {
  if (!membership) return [];
  const { isPrimaryMember, isProspect, nextPayment, nextPaymentDate, overdueAmount = 0 } = membership;
  const { phoneNumber, phoneNumberExtension } = membership;
  const isOverdue = isPrimaryMember === true && overdueAmount > 0;
  const hasNextPayment = nextPayment !== undefined && nextPaymentDate !== undefined;
  const inDollars = (amount?: number) =>
    amount === undefined ? undefined : formatCurrency(known, amount, CurrencyCodes.usd);
  const payment: MembershipSection = {
    title: texts.nextPayment,
    ...(isPrimaryMember && { action: MembershipViewActionTypes.MAKE_A_PAYMENT }),
    data: [
      { id: 8, title: texts.amountOverdue, value: isOverdue ? inDollars(overdueAmount) : undefined, isOverdue },
      { id: 9, title: texts.nextPaymentAmount, value: hasNextPayment ? inDollars(nextPayment) : undefined },
      { id: 10, title: texts.nextPaymentDate, value: hasNextPayment ? parseDate(nextPaymentDate) : undefined },
    ],
  };
  const sections: MembershipSection[] = [
    {
      title: `${texts.agreementNumber}: ${(isProspect ? texts.agreementNumberForProspect : membership.agreementNumber) ?? ''}`,
      data: [{ id: 1, title: '' }],
    },
    {
      title: texts.agreementDetails,
      data: [
        { id: 2, title: texts.status, value: capitalizeFirstLetterOfString(getStatus(membership.membershipStatus)) },
        { id: 15, title: texts.freezePeriod, value: getFreezePeriod(membership) },
        { id: 3, title: texts.agreementBegan, value: parseDate(membership.agreementBegan) },
        { id: 4, title: texts.downPayment, value: inDollars(membership.downPayment) },
        { id: 5, title: texts.agreementTerm, value: capitalizeFirstLetterOfString(membership.agreementTerm) },
        { id: 6, title: texts.autoRenew, value: getAutoRenew(membership) },
        { id: 7, title: texts.membershipType, value: capitalizeFirstLetterOfString(membership.membershipType) },
      ],
    },
    ...(!isProspect && (isOverdue || hasNextPayment) ? [payment] : []),
    {
      title: texts.homeClubInfo,
      data: [
        { id: 11, title: texts.label, value: membership.clubName },
        { id: 12, title: texts.street, value: membership.clubStreet },
        { id: 13, title: texts.address, value: membership.clubAddress },
        {
          id: 14,
          title: texts.phoneNumber,
          value: phoneNumberExtension ? `${phoneNumber} Ext ${phoneNumberExtension}` : phoneNumber,
        },
      ],
    },
  ];
  return sections;
});
