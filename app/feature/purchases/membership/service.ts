import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestOptions, RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { membershipPaths as paths } from '@/feature/purchases/membership/paths';
import type {
  FreezeConfirmationDetails,
  MemberCancelDetails,
  MembershipDetails,
  MembershipPlan,
  MembershipPlanPage,
  SelfFreezeDetails,
  UnfreezeDetails,
} from '@/feature/purchases/membership/types';
import type { Noted } from '@/feature/purchases/payments/notes';

/** `promocode` without its capital: so the server wants it. */
type PlansRequest = { start: number; count: number; promocode?: string };
type CancelRequest = { cancelCodeId: string; cancellationType: string; accountInfoId?: string };

export class MembershipService {
  constructor(private readonly service: RequestService) {}

  getMembership$() {
    return this.get$<MembershipDetails | undefined>(paths.getMembership).pipe(map((record) => record ?? {}));
  }

  /** What is overdue at this moment. */
  getMembersInvoiceDetails$() {
    return this.get$<{ totalOverDueAmount?: number }>(paths.getInvoices);
  }

  /** The agreement in Base64. */
  getPdfAgreement$() {
    return this.get$<{ agreementPDF: string }>(paths.getAgreement);
  }

  getMembershipPlans$(body: PlansRequest) {
    return this.fetch$<Partial<MembershipPlanPage>>({ url: paths.getPlans, body }).pipe(
      map(
        ({ plans, currentMembership, hasMore }): MembershipPlanPage => ({
          plans: readList(plans, readPlan, 'planId', 'planName'),
          currentMembership,
          hasMore: hasMore === true,
        }),
      ),
    );
  }

  checkoutMembershipPlan$(
    planId: string,
    draftAccountInfoId: string | undefined,
    cardOnFileAccountInfoId: string,
    _note: Noted,
  ) {
    return this.fetch$({ url: paths.checkoutPlan, body: { planId, draftAccountInfoId, cardOnFileAccountInfoId } });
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

  getSelfFreezeConfirmation$(duration: string) {
    return this.fetch$<FreezeConfirmationDetails>({ url: paths.getFreezeConfirmation, body: { duration } });
  }

  freezeMembership$(freezeReasonCode: string, duration: string, _note: Noted) {
    return this.fetch$({ url: paths.freeze, body: { freezeReasonCode, duration } });
  }

  getSelfUnfreezeDetails$() {
    return this.get$<UnfreezeDetails>(paths.getUnfreezeDetails);
  }

  unfreezeMembership$() {
    return this.fetch$({ url: paths.unfreeze });
  }

  getMemberCancelDetails$() {
    return this.fetch$<MemberCancelDetails>({ url: paths.getCancelDetails }).pipe(
      map((details) => ({ ...details, cancelReasons: readList(details.cancelReasons ?? [], 'cancelCodeId', 'name') })),
    );
  }

  selfCancelMembership$(body: CancelRequest, _note: Noted) {
    return this.fetch$({ url: paths.cancel, body });
  }

  cancelAutoRenewMembership$() {
    return this.fetch$({ url: paths.cancelAutoRenew, body: { sendEmail: false } });
  }

  private get$<Data extends object | undefined>(url: string) {
    return this.fetch$<Data>({ url, method: 'GET' });
  }

  private fetch$<Data extends object | undefined>(request: RequestOptions) {
    return this.service.fetch$<Data>(request).pipe(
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
