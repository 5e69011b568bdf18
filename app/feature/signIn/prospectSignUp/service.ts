/*
 * Turns each step of the guest sign-up into a request and returns an observable of the answer.
 * Plain queries go through `send$`, which takes the data out of the response, and lists are then
 * passed through `readList`. Signing up, submitting the details and deleting the account bypass
 * `send$`, because they use other methods of `RequestService`.
 */
import { map } from 'rxjs';
import type { FeaturePresets } from '@/common/group/types';
import { UserService } from '@/common/user/service';
import { BAD_REQUEST_CODE } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { prospectSignUpPaths as paths } from '@/feature/signIn/prospectSignUp/paths';
import type { Campaign, ClubTerm, ProspectCredentials, ProspectLocation } from '@/feature/signIn/prospectSignUp/types';

/**
 * The names differ from those in `ProspectDetails`: `phone` instead of `phoneNumber`, and a
 * campaign's id instead of its name. For the campaign `{ id: 1, name: 'Web' }`, the form holds
 * `'Web'`, and this needs 1.
 */
export type UserDescription = {
  firstName: string;
  lastName: string;
  email: string;
  phone: string;
  onlineCampaignID?: number;
  externalApplicationID: string;
  marketingPreferences: boolean;
};
type SignUpFlags = { prospectSignupEnabled: boolean; featurePreset?: FeaturePresets };
type ClubList = { distanceUnitName?: string; locations: ProspectLocation[] };
type Expiry = {
  isProspectExpired: boolean;
  isProspectInAppExperienceEnabled: boolean;
  isConvertProspectToMemberEnabled: boolean;
};

/** Requests for guests and their passes. The data is in the parent company's club system. */
export class ProspectSignUpService {
  constructor(readonly service: RequestService) {}

  checkStatus$(appCode: string) {
    return this.send$<SignUpFlags>(paths.checkStatus, { appCode });
  }

  /**
   * Callers get what `sendOnce$` emits, without the unwrapping that `send$` does.
   */
  signUpUser$(user: object) {
    return this.service.sendOnce$({ url: paths.signUpUser, body: user });
  }

  /**
   * No type is given for the answer, so its data is `unknown` to callers.
   */
  verifyEmail$(credentials: ProspectCredentials & { appCode: string }) {
    return this.send$(paths.verifyEmail, credentials);
  }

  /**
   * The spread keeps `distanceUnitName`, and `locations` is replaced by the list that was read.
   * The three names are the fields that `ProspectLocation` requires; the others are optional
   * there.
   */
  getConnectedLocationsPublic$(place: { appCode: string; latlng?: string }) {
    return this.send$<ClubList>(paths.getLocations, place).pipe(
      map((answer) => ({
        ...answer,
        locations: readList(answer.locations, 'externalApplicationID', 'locationID', 'locationName'),
      })),
    );
  }

  /**
   * Returns a new object with just the campaigns, so other fields of the answer are dropped here.
   */
  getClubOnlineCampaigns$(club: { externalApplicationID: string }) {
    return this.send$<{ campaigns: Campaign[] }>(paths.getCampaigns, club).pipe(
      map((answer) => ({ campaigns: readList(listIn(answer, 'campaigns'), 'id', 'name') })),
    );
  }

  /**
   * `as const` keeps the flags as the literal type `true`, which would otherwise widen to
   * `boolean`.
   */
  submitUserDescription$(description: UserDescription) {
    const change = {
      url: paths.submitUserDescription,
      body: description,
      isPlain: true,
      record: records.guest(),
      isOfGuest: true,
    } as const;
    // The server responds with this code if the address already has an account. This means that an earlier attempt has
    // succeeded.
    return this.service.set$({ ...change, alreadyDoneCodes: [BAD_REQUEST_CODE] });
  }

  getProspectClubTerms$(externalApplicationID: string) {
    return this.send$<{ terms: ClubTerm[] }>(paths.getTerms, { externalApplicationID }).pipe(
      map((answer) => ({ terms: readList(listIn(answer, 'terms'), 'Term') })),
    );
  }

  /**
   * Deletes a guest's account. Refused if the guest has become a member on another device, because a member would lose more.
   */
  deleteProspect$(userID: number) {
    return this.service.remove$({
      url: paths.deleteProspect,
      body: {},
      record: records.guest(),
      // `userID` is needed only for this read and isn't in the request body. The read uses the
      // service passed in as `own`, not `this.service`.
      read$: (own) => new UserService(own).readProfile$(userID),
      // A profile without `prospect` belongs to someone who is no longer a guest, so the result is
      // true and the deletion is refused.
      findUnseen: ({ prospect }) => !prospect,
    });
  }

  checkIfProspectExpired$() {
    return this.send$<Expiry>(paths.checkExpired);
  }

  /**
   * `Data` is a compile-time claim about the answer and checks nothing at run time.
   */
  private send$<Data>(url: string, body?: object) {
    return this.service.read$<Data>({ url, body }).pipe(map(({ data }) => data));
  }
}

/**
 * Adds the type to `Services`, but creates no instance.
 */
declare module '@/core/store/state' {
  interface Services {
    prospectSignUpService: ProspectSignUpService;
  }
}
