/*
 * Shows members their recurring services and lets them stop the renewal or cancel completely.
 * Requests about one service go through `find`, which searches the agreements of the signed-in
 * account and returns the stored object itself. Stopping the renewal changes that object, while
 * cancelling may charge a fee and then takes it off the list. Amounts are kept in cents and
 * divided by 100 for the answers.
 */
import { recurringServicePaths as paths } from '@/feature/purchases/recurringServices/paths';
import type {
  CancelRecurringServiceRequest,
  ClubAccountInvoiceDetails,
  RecurringServiceDetails,
  RecurringServicesPage,
} from '@/feature/purchases/recurringServices/types';
import { type Api, type Call, Refusal } from '../api';
import { findMember, overdueOf, sell } from '../clubBilling';

/**
 * The ids count from 1, so they run from RC1 to RC5. `getDetails` sends this list and `cancel`
 * checks the chosen reason against it.
 */
const reasonCodes = ['I am moving away', 'It costs too much', 'I have no time', 'Another trainer', 'Health'].map(
  (name, index) => ({ id: `RC${index + 1}`, name }),
);

const ownOf = ({ business, account }: Call) => business.recurringAgreements[account.id] ?? [];

type About<More = unknown> = Call<{ recurringServiceId: string } & More>;
/**
 * The id of another member's service gets the same 404 as an unknown id.
 */
const find = (call: About) => {
  const agreement = ownOf(call).find(({ id }) => id === call.body.recurringServiceId);
  if (!agreement) throw new Refusal(404, 'This service has been cancelled.', 404);
  return agreement;
};

const getPurchased = (call: Call<{ start?: number; count?: number }>): RecurringServicesPage => {
  const own = ownOf(call);
  // Without `count`, the page runs to the end of the list. With 5 agreements, `start` 2 and
  // `count` 2 return the third and fourth, and 2 + 2 < 5 sets `hasMore`.
  const { start = 0, count = own.length } = call.body;
  return {
    recurringServices: own
      .slice(start, start + count)
      .map(({ id, plan }) => ({ recurringServiceId: id, serviceItem: plan.name })),
    hasMore: start + count < own.length,
  };
};

const getDetails = (call: About): RecurringServiceDetails => {
  const { plan, saleDate, finalBillingDate, autoRenew, isOnlineCancellable } = find(call);
  // The total is rounded to whole cents before it is divided: 2500 cents, quantity 2 and a
  // discount of 10 percent give 4500 cents, sent as 45. The cancellation fee is sent as text with
  // two decimals, so 1500 becomes '15.00'.
  const { cents, quantity, discountPercentage = 0, frequency, cancelCents } = plan;
  return {
    serviceQuantity: quantity,
    allowRecurringServicesOnlineCancellation: isOnlineCancellable,
    recurringServiceDetails: [
      {
        recurringServiceDates: { saleDate, finalBillingDate },
        frequency,
        autoRenew: String(autoRenew),
        autoRenewCancellable: autoRenew,
        invoiceTotal: Math.round(cents * quantity * (1 - discountPercentage / 100)) / 100,
        cancelAmount: (cancelCents / 100).toFixed(2),
      },
    ],
    recurringServiceReasonCodes: { reasonCodes },
  };
};

/** Cancels a service. If there is no cancellation fee, nothing is charged. */
const cancel = (call: About<CancelRecurringServiceRequest>) => {
  const { business, account, body } = call;
  // The checks come before the charge, so a refused request costs nothing and the service goes on.
  const agreement = find(call);
  const member = findMember(call);
  if (!agreement.isOnlineCancellable) throw new Refusal(406, 'Please cancel this service at the front desk.');
  if (overdueOf(member)) throw new Refusal(406, 'Before canceling, please settle your outstanding balance.');
  if (!reasonCodes.some(({ id }) => id === body.reasonCode)) throw new Refusal(406, 'Please choose a reason.');
  const { cancelCents, name } = agreement.plan;
  if (cancelCents) {
    sell(member, body.accountInfoId ?? '', `Cancellation of ${name}`, { price: cancelCents, tax: 0 });
  }
  // The agreement is removed after the fee is charged. If `sell` throws, the member still has the
  // service.
  business.recurringAgreements[account.id] = ownOf(call).filter((one) => one !== agreement);
  return { code: 0 };
};

export const recurringServicesApi: Api = {
  [paths.getPurchased]: getPurchased,
  [paths.getDetails]: getDetails,
  [paths.getInvoice]: (call): ClubAccountInvoiceDetails => ({ PASAmount: overdueOf(findMember(call)) / 100 }),
  [paths.cancelAutoRenew]: (call: About) => {
    const agreement = find(call);
    if (!agreement.autoRenew) throw new Refusal(406, 'This service does not renew.');
    // This changes the stored agreement, so `getDetails` then reports no renewal and a second
    // request is refused by the check above.
    agreement.autoRenew = false;
    return { code: 0 };
  },
  [paths.cancelService]: cancel,
};
