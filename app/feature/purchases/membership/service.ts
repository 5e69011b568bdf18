import { map, type Observable, of } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { RequestOptions } from '@/core/server/types';
import { membershipPaths as paths } from '@/feature/purchases/membership/paths';
import { isRenewalToEnd } from '@/feature/purchases/membership/renewal';
import {
  type FreezeConfirmationDetails,
  FreezeType,
  type MemberCancelDetails,
  type MembershipDetails,
  type MembershipPlan,
  type MembershipPlanPage,
  type SelfFreezeDetails,
  type UnfreezeDetails,
} from '@/feature/purchases/membership/types';
import type { Noted } from '@/feature/purchases/payments/notes';

/** The server expects `promocode` in lower case. */
type PlansRequest = { start: number; count: number; promocode?: string };
type CancelRequest = { cancelCodeId: string; cancellationType: string; accountInfoId?: string };

export class MembershipService {
  constructor(private readonly service: RequestService) {}

  /** Returns an empty record for a user without a membership. Fails if the response has no content. */
  getMembership$(): Observable<MembershipDetails> {
    return this.get$<MembershipDetails | '' | undefined>(paths.getMembership).pipe(
      map((record) => {
        // The server's `null` arrives as `undefined`, and a response without content as an empty text.
        if (record === '') throw new Error('The answer lacks the membership');
        return record ?? {};
      }),
    );
  }

  /** Loads the membership and fails if one of the `fields` is missing. Use it when a decision depends on them. */
  getKnownMembership$<Field extends keyof MembershipDetails>(...fields: Field[]) {
    return this.getMembership$().pipe(
      map((record) => {
        const missing = fields.filter((field) => record[field] === undefined);
        if (missing.length) throw new Error(`The membership lacks ${missing}`);
        return record as MembershipDetails & Required<Pick<MembershipDetails, Field>>;
      }),
    );
  }

  /** Loads the current overdue amount from the invoices. */
  getMembersInvoiceDetails$() {
    return this.get$<{ totalOverDueAmount?: number }>(paths.getInvoices).pipe(
      map(({ totalOverDueAmount }) => {
        if (totalOverDueAmount === undefined) throw new Error('The answer lacks what is overdue');
        return { totalOverDueAmount };
      }),
    );
  }

  /**
   * Replaces the overdue amount of the membership record with the one from the invoices. The record is updated only at night,
   * so it may still contain an amount that is already paid.
   */
  correctOverdue$(record: MembershipDetails): Observable<MembershipDetails> {
    if ((record.overdueAmount ?? 0) <= 0) return of(record);
    return this.getMembersInvoiceDetails$().pipe(
      map(({ totalOverDueAmount }) => ({ ...record, overdueAmount: totalOverDueAmount })),
    );
  }

  /** Loads the agreement as a PDF in Base64. */
  getPdfAgreement$() {
    return this.get$<{ agreementPDF: string }>(paths.getAgreement);
  }

  getMembershipPlans$(body: PlansRequest, options?: ListOptions) {
    return this.read$<Partial<MembershipPlanPage>>({ url: paths.getPlans, body }).pipe(
      map(
        (page): MembershipPlanPage => ({
          plans: readList(listIn(page, 'plans', options), readPlan, 'planId', 'planName'),
          currentMembership: page.currentMembership,
          hasMore: page.hasMore === true,
        }),
      ),
    );
  }

  checkoutMembershipPlan$(
    planId: string,
    draftAccountInfoId: string | undefined,
    cardOnFileAccountInfoId: string,
    note: Noted,
  ) {
    const body = { planId, draftAccountInfoId, cardOnFileAccountInfoId };
    return this.service.charge$({ url: paths.checkoutPlan, body }, note);
  }

  getSelfFreezeDetails$() {
    return this.get$<SelfFreezeDetails>(paths.getFreezeDetails).pipe(
      map((details) => ({
        ...details,
        freezeReasons: readList(details.freezeReasons ?? [], 'id', 'name'),
        freezeDurations: details.freezeDurations ?? [],
      })),
    );
  }

  getSelfFreezeConfirmation$(duration: string, type?: FreezeType) {
    return this.read$<FreezeConfirmationDetails>({ url: paths.getFreezeConfirmation, body: { duration } }).pipe(
      map((confirmation) => {
        const { freezeFee = '' } = confirmation;
        if (type === FreezeType.Billing && freezeFee === '') throw new Error('The answer lacks the fee');
        return confirmation;
      }),
    );
  }

  freezeMembership$(freezeReasonCode: string, duration: string, note: Noted) {
    return this.service.charge$({ url: paths.freeze, body: { freezeReasonCode, duration } }, note);
  }

  getSelfUnfreezeDetails$() {
    return this.get$<UnfreezeDetails>(paths.getUnfreezeDetails);
  }

  unfreezeMembership$() {
    return this.service.set$({
      url: paths.unfreeze,
      record: records.membership(),
      read$: (own) => new MembershipService(own).getMembership$(),
      when: ({ isFrozen }) => isFrozen !== false,
      body: {},
    });
  }

  getMemberCancelDetails$() {
    return this.read$<MemberCancelDetails>({ url: paths.getCancelDetails }).pipe(
      map((details) => ({ ...details, cancelReasons: readList(details.cancelReasons ?? [], 'cancelCodeId', 'name') })),
    );
  }

  selfCancelMembership$(body: CancelRequest, note: Noted) {
    return this.service.charge$({ url: paths.cancel, body }, note);
  }

  cancelAutoRenewMembership$() {
    return this.service.set$({
      url: paths.cancelAutoRenew,
      record: records.membership(),
      read$: (own) => new MembershipService(own).getMembership$(),
      when: ({ autoRenew, autoRenewCancellable }) => isRenewalToEnd(autoRenew, autoRenewCancellable),
      body: { sendEmail: false },
    });
  }

  private get$<Data extends object | string | undefined>(url: string) {
    return this.read$<Data>({ url, method: 'GET' });
  }

  private read$<Data extends object | string | undefined>(request: RequestOptions) {
    return this.service.read$<Data>(request).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
}

const readPlan = (plan: MembershipPlan): MembershipPlan => ({
  ...plan,
  planId: String(plan.planId),
  schedules: readList(plan.schedules ?? [], 'profitCenter', 'scheduleAmount'),
  downPayments: readList(plan.downPayments ?? [], 'name', 'total'),
  clubFees: readList(plan.clubFees ?? [], 'feeName', 'feeAmount'),
});

declare module '@/core/store/state' {
  interface Services {
    membershipService: MembershipService;
  }
}
