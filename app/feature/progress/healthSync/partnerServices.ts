/*
 * Sends the requests for Withings, Fitbit, Garmin and MyFitnessPal and turns the answers into
 * small values without gaps. The first three inherit the sync and status requests from one base
 * class and only hand it their own paths; Garmin adds connecting and disconnecting. MyFitnessPal
 * stands apart, because its sync is a write with a record and its status has one more flag. The
 * block at the end makes the four services known to the type `Services`.
 */
import { catchError, map, throwError } from 'rxjs';
import { appConstants } from '@/core/server/constants';
import { markMaybeApplied } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { partnerPaths } from '@/feature/progress/healthSync/paths';
import type { MfpStatus, PartnerStatus } from '@/feature/progress/healthSync/types';

/** Requests for the data of a partner: another company that records health data, such as Fitbit. */
class PartnerService {
  constructor(
    readonly service: RequestService,
    private readonly paths: { sync: string; getStatus: string },
  ) {}

  /** Asks the server to sync. A `code` other than 0 means that the sync is still running. */
  sync$() {
    // An empty answer becomes `{}`, so that reading `code` gives undefined and doesn't fail on
    // null. A failure still reaches the subscriber, but goes through `markMaybeApplied` first,
    // because the server may have started the sync before the request failed.
    return this.service.read$<{ code?: number } | null>({ url: this.paths.sync }).pipe(
      map(({ data }) => data ?? {}),
      catchError((failure) => throwError(() => markMaybeApplied(failure))),
    );
  }
  /** Loads whether the account is connected, and the time of its last sync in UTC. */
  getStatus$() {
    // Only a real `true` counts as connected; null or a missing field gives false. A time of null
    // becomes undefined, whereas `MfpService` does the reverse and gives null.
    return this.service
      .read$<{ connected?: boolean | null; lastSyncedAt?: string | null }>({ url: this.paths.getStatus })
      .pipe(
        map(
          ({ data }): PartnerStatus => ({
            connected: data.connected === true,
            lastSyncedAt: data.lastSyncedAt ?? undefined,
          }),
        ),
      );
  }
}

export class WithingsService extends PartnerService {
  constructor(service: RequestService) {
    super(service, partnerPaths.withings);
  }
}

export class FitbitService extends PartnerService {
  constructor(service: RequestService) {
    super(service, partnerPaths.fitbit);
  }
}

export class GarminService extends PartnerService {
  constructor(service: RequestService) {
    super(service, partnerPaths.garmin);
  }

  /**
   * Both requests are a GET to the same page and differ only in `mode`. `as const` keeps the
   * method's type as 'GET' instead of string.
   */
  private requestFor(mode: 'connect' | 'disconnect', appID: number, userID: number) {
    const url = `https://api.${appConstants.InternalDomainUrl}/v01/${partnerPaths.garmin.page}?mode=${mode}&userID=${userID}&appID=${appID}`;
    return { url, method: 'GET' } as const;
  }
  /** Loads the address of Garmin's page, on which the user confirms the connection. */
  connect$(appID: number, userID: number) {
    return this.service.read$<string>(this.requestFor('connect', appID, userID)).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
  /**
   * This is a GET, too, but it changes the account. So it goes through `sendOnce$` and not through
   * `read$` like `connect$`.
   */
  disconnect$(appID: number, userID: number) {
    return this.service.sendOnce$(this.requestFor('disconnect', appID, userID));
  }
}

export class MfpService {
  constructor(readonly service: RequestService) {}

  sync$() {
    // Uses the same record as `enableDiaryShare$`, so both writes concern the diary.
    return this.service.set$({ url: partnerPaths.mfp.sync, record: records.healthPartner('diary') });
  }
  getStatus$() {
    return this.service.read$<Partial<MfpStatus>>({ url: partnerPaths.mfp.getStatus }).pipe(
      onlyAccepted,
      map(
        ({ data: { connected, diaryShare, lastSyncedAt } }): MfpStatus => ({
          connected: connected === true,
          diaryShare: diaryShare === true,
          lastSyncedAt: lastSyncedAt ?? null,
        }),
      ),
    );
  }
  enableDiaryShare$(body: { diaryShare: boolean }) {
    return this.service.set$({ url: partnerPaths.mfp.enableDiaryShare, body, record: records.healthPartner('diary') });
  }
  /** Loads whether the service of MyFitnessPal is working. */
  getHealthStatus$() {
    // Only an explicit false means that the service is down. An answer of `{}` gives true, unlike
    // the flags in `getStatus$`, where a missing field gives false.
    return this.service.read$<{ isHealthy?: boolean }>({ url: partnerPaths.mfp.getHealthStatus }).pipe(
      onlyAccepted,
      map(({ data }) => data.isHealthy !== false),
    );
  }
}

/**
 * Adds to the existing interface by declaration merging. It only concerns types and creates no
 * service.
 */
declare module '@/core/store/state' {
  interface Services {
    withingsService: WithingsService;
    fitbitService: FitbitService;
    garminService: GarminService;
    mfpService: MfpService;
  }
}
