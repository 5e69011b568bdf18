import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchRecurringServiceDetails } from '@/feature/purchases/recurringServices/actions';
import {
  formatDateString,
  getAutoRenewText,
  getSessionLabel,
  isPositiveAmount,
  isRenewed,
  toSafeNumber,
} from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import {
  getClubAccountInvoiceDetails,
  getInProgressDetails,
  getRecurringServiceDetails,
  isServiceOpened,
} from '@/feature/purchases/recurringServices/selectors';
import { formatAmount } from '@/feature/purchases/shop/amounts';

const { billedFrequency, billedMonthly } = strings.recurringServiceStrings;

/**
 * Returns a service in the form that its screens show. Reloads it each time one of them comes to the front, because a payment
 * changes the amount due.
 */
export const useRecurringServiceDetails = (recurringServiceId: string) => {
  const dispatch = useDispatch();
  const load = () => void dispatch(fetchRecurringServiceDetails(recurringServiceId));
  useFocusEffect(
    useCallback(
      () => void dispatch(inPlace(fetchRecurringServiceDetails(recurringServiceId))),
      [dispatch, recurringServiceId],
    ),
  );
  const details = useAppSelector((state) => getRecurringServiceDetails(state, recurringServiceId));
  const pastDue = toSafeNumber(useAppSelector(getClubAccountInvoiceDetails)?.PASAmount);
  const terms = details?.recurringServiceDetails?.[0];
  const inProgress = useAppSelector(getInProgressDetails);
  const isAsked = useAppSelector((state) => isServiceOpened(state, recurringServiceId));
  return {
    load,
    inProgress,
    hasFailed: isAsked && !details && !inProgress,
    details,
    purchaseOnText: formatDateString(terms?.recurringServiceDates?.saleDate),
    expiresOnText: formatDateString(terms?.recurringServiceDates?.finalBillingDate),
    autoRenewText: getAutoRenewText(isRenewed(terms)),
    isAutoRenewAllowed: isRenewed(terms) === true && Boolean(terms?.autoRenewCancellable),
    billedLabel: terms?.frequency ? billedFrequency(terms.frequency) : billedMonthly,
    billedText: formatAmount(toSafeNumber(terms?.invoiceTotal)),
    sessionsText: getSessionLabel(details?.serviceQuantity),
    pastDue,
    isPastDue: pastDue > 0,
    pastDueText: formatAmount(pastDue),
    isCancelAmount: isPositiveAmount(terms?.cancelAmount),
    cancelAmountText: formatAmount(toSafeNumber(terms?.cancelAmount)),
    isCancellable: Boolean(details?.allowRecurringServicesOnlineCancellation),
    reasons: details?.recurringServiceReasonCodes?.reasonCodes ?? [],
  };
};
