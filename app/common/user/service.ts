import { catchError, map, of, throwError } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import type { UnitsRecord } from '@/common/units/types';
import { userPaths } from '@/common/user/paths';
import type {
  BodystatUnit,
  ClientListRequest,
  Coaching,
  DashTile,
  FindRequest,
  GroupNotification,
  NewClient,
  ProfileChanges,
  ProfilesAnswer,
  StatusChange,
  UserPage,
} from '@/common/user/requests/types';
import {
  type BusinessLocation,
  type ClientRole,
  type ClientSummary,
  type Consultation,
  clientListSortType,
  type UserPermission,
  type UserProfile,
  UserSearchSort,
  type UserSettings,
} from '@/common/user/types';
import { BAD_REQUEST_CODE, FORBIDDEN_CODE, getErrorResponseData } from '@/core/requests/helpers';
import { NotThere } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup } from '@/core/server/types';

/** The requests about users. */
export class UserService {
  constructor(private readonly service: RequestService) {}

  /** The heights in the response are in the given unit. */
  getProfiles$(userIDs: number[], unitBodystats: BodystatUnit) {
    return this.data$<ProfilesAnswer>(userPaths.getProfile, { userIDs, unitBodystats }).pipe(
      map(({ usrProfile }) => ({ usrProfile: usrProfile && readList(usrProfile, 'id') })),
    );
  }
  /** Loads a profile during the sign-in, when the user's units aren't known yet. The height is in centimetres. */
  getProfile$(userID: number) {
    return this.post$<ProfilesAnswer>(userPaths.getProfile, { userIDs: [userID], unitBodystats: 'cm' });
  }
  readProfile$(userID: number) {
    return this.getProfile$(userID).pipe(
      map(({ data }) => {
        const [profile] = readList(listIn(data, 'usrProfile'), 'id');
        if (!profile) throw new NotThere();
        return profile;
      }),
    );
  }
  /** Saves the given fields. The height is in the given unit. */
  setProfile(profile: ProfileChanges, unitBodystats: BodystatUnit) {
    const body = { profile, unitBodystats };
    return this.service.set$({ url: userPaths.setProfile, body, isPlain: true, record: records.profile(profile.id) });
  }
  /** Adds a certificate to a trainer's profile or removes it. Returns all of the trainer's certificates. */
  setCertificate$(id: number, name: string, isHeld: boolean) {
    return this.service
      .set$({
        url: userPaths.setProfile,
        record: records.profile(id),
        read$: (own) => new UserService(own).readProfile$(id).pipe(map(({ certificates = [] }) => certificates)),
        edit: (latest) => [...latest.filter((one) => one !== name), ...(isHeld ? [name] : [])],
        body: (certificates) => ({ profile: { id, certificates } }),
      })
      .pipe(map(({ sent }): string[] => sent.profile.certificates));
  }

  getUserSettings$(userID: number) {
    return this.post$<{ stats?: UserSettings }>(userPaths.getSettings, { userID }).pipe(
      map(({ data: { stats = {} } }) => ({ data: { stats } })),
    );
  }
  /** Saves the given settings. Returns them as they are stored. */
  setUserSettings$(userID: number, changes: UserSettings) {
    const change = { url: userPaths.setSettings, record: records.settings(userID) };
    const maps = SWITCHES.filter((name) => changes[name]);
    if (!maps.length) {
      const body = { userID, settings: changes };
      return this.service.set$({ ...change, body, isPlain: true }).pipe(map(() => changes));
    }
    return this.service
      .set$({
        ...change,
        duplicateKey: changes,
        read$: (own) => new UserService(own).getUserSettings$(userID).pipe(map(({ data }) => data.stats)),
        edit: (latest) => ({
          ...changes,
          ...Object.fromEntries(maps.map((name) => [name, { ...latest[name], ...changes[name] }])),
        }),
        body: (settings) => ({ userID, settings }),
      })
      .pipe(map(({ sent }): UserSettings => sent.settings));
  }

  getClientsList$(
    { userID, locationID, view, filter, sort = clientListSortType.name, start, count }: ClientListRequest,
    options?: ListOptions,
  ) {
    return this.users$(userPaths.getClientList, { userID, locationID, view, filter, sort, start, count }, options);
  }
  find$({ searchTerm = '', sort = UserSearchSort.name, start = 0, count = 30, ...rest }: FindRequest) {
    return searchEither$(
      searchTerm,
      (term) => this.users$(userPaths.find, { searchTerm: term, sort, start, count, ...rest }),
      ({ total }) => total,
    );
  }
  getLocations$(userID: number) {
    return this.data$<{ locations: BusinessLocation[] }>(userPaths.getLocations, { userID }).pipe(
      map(({ locations }) => ({ locations: readList(locations, 'id', 'name') })),
    );
  }
  getGroups$(request: Record<string, unknown>) {
    return this.data$<{ userGroups: unknown[] }>(userPaths.getGroups, request);
  }

  add$(client: NewClient, look: Lookup<unknown, number[]>) {
    return this.service.add$({ url: userPaths.add, body: client }, look);
  }
  /**
   * Deletes a client. Fails if somebody has changed the client's role, status, location or trainer since the trainer saw the
   * profile.
   */
  delete$(userID: number, { role, status, locationID, trainerID }: UserProfile) {
    return this.service.remove$({
      url: userPaths.delete,
      body: { userID },
      record: records.user(userID),
      read$: (own) => new UserService(own).readProfile$(userID),
      seen: { role, status, locationID, trainerID },
    });
  }
  setStatus$(userID: number, change: StatusChange) {
    return this.service.set$({ url: userPaths.setStatus, body: { userID, ...change }, record: records.user(userID) });
  }
  /** Saves the changed tags. Returns all tags that trainers have given the user. */
  setUserTag$(userID: number, edit: Edit<string[]>) {
    return this.service
      .set$({
        url: userPaths.setTag,
        record: records.user(userID),
        // A response without tags doesn't mean that the user has none. So use the tags from before the edit.
        read$: (own) => new UserService(own).readProfile$(userID).pipe(map(({ tags }) => tags?.user ?? edit.seen)),
        edit,
        texts: [],
        body: (userTags) => ({ userID, userTags }),
      })
      .pipe(map(({ sent }): string[] => sent.userTags));
  }
  setPrivilege$(userID: number, edit: Edit<Coaching>) {
    return this.handOver$(userPaths.setPrivilege, userID, edit, (coaching) => coaching);
  }
  switchTrainer$(userID: number, edit: Edit<Coaching>) {
    return this.handOver$(userPaths.switchTrainer, userID, edit, ({ role, ...place }) => place);
  }
  switchLocation$(userID: number, locationID: number) {
    return this.service.set$({
      url: userPaths.switchLocation,
      body: { userID, locationID },
      record: records.user(userID),
    });
  }
  checkUserPermission$(userID: number) {
    return this.post$<UserPermission>(userPaths.checkPermission, { userID });
  }
  getConsultation$(userID: number) {
    return this.post$<{ consultation?: Consultation }>(userPaths.getConsultation, { userID }).pipe(
      onlyAccepted,
      // A client without a consultation form has no answers.
      map(({ data: { consultation = {} } }) => ({ data: { consultation } })),
    );
  }
  /** Saves the changed answers to the consultation form. Returns all answers. */
  setConsultation$(userID: number, edit: Edit<Consultation>) {
    return this.service
      .set$({
        url: userPaths.setConsultation,
        record: records.consultation(userID),
        read$: (own) => new UserService(own).getConsultation$(userID).pipe(map(({ data }) => data.consultation)),
        edit,
        texts: Object.keys(edit.edited).filter((name) => typeof edit.edited[name] === 'string'),
        body: (consultation) => ({ userID, consultation }),
      })
      .pipe(map(({ sent }): Consultation => sent.consultation));
  }
  getClientSummary$(userID: number, unitWeight: UnitsRecord['unitWeight']) {
    return this.post$<ClientSummary | undefined>(userPaths.getClientSummary, { userID, unitWeight }).pipe(
      // The response can be empty for a client without any activities.
      map(({ data }): { data: ClientSummary } => ({ data: data || {} })),
    );
  }
  getDashConfiguration$(userID: number) {
    return this.post$<{ tiles?: DashTile[] }>(userPaths.getDashConfiguration, { userID });
  }
  /** Saves the changed tiles of the dashboard. Returns all tiles. */
  setDashConfiguration$(userID: number, { seen, edited }: Edit<DashTile[]>) {
    return this.service
      .set$({
        url: userPaths.setDashConfiguration,
        record: records.tiles(userID),
        read$: (own) =>
          new UserService(own).getDashConfiguration$(userID).pipe(map(({ data: { tiles = seen } }) => ({ tiles }))),
        edit: { seen: { tiles: seen }, edited: { tiles: edited } },
        texts: [],
        keys: { tiles: 'type' },
        body: ({ tiles }) => ({ userID, tiles }),
      })
      .pipe(map(({ sent }): DashTile[] => sent.tiles));
  }

  sendWelcomeEmail$(userID: number) {
    return this.service.sendOnce$({ url: userPaths.sendWelcomeEmail, body: { userID } });
  }
  sendConsultationForm$(userID: number) {
    return this.service.sendOnce$({ url: userPaths.sendConsultationForm, body: { userID } });
  }
  sendResetPasswordEmail$(userID: number) {
    return this.service.sendOnce$({ url: userPaths.sendResetPasswordEmail, body: { userID } });
  }
  getSetupLink$(userID: number) {
    return this.post$<{ url: string }>(userPaths.getSetupLink, { userID }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  /** Disconnects a partner app of the current user. */
  requestDisconnect$(appType: string) {
    const change = { url: userPaths.disconnectApp, body: { appType }, record: records.healthPartner(appType) };
    return this.service.remove$({ ...change, alreadyDoneCodes: [BAD_REQUEST_CODE] });
  }
  getReferralCredit$(groupID: number) {
    return this.data$<{ credit?: number }>(userPaths.getReferralCredit, { groupID });
  }
  getGroupNotificationSettings$(threadId: GroupNotification['threadId']) {
    return this.post$<Pick<GroupNotification, 'notification'>>(userPaths.getGroupNotification, { threadId });
  }
  setGroupNotificationSettings$(setting: GroupNotification) {
    const record = records.threadNotification(setting.threadId);
    return this.service.set$({ url: userPaths.setGroupNotification, body: setting, isPlain: true, record });
  }
  /** The membership card in the format of the phone's wallet. */
  getDigitalPass$() {
    return this.post$<string>(userPaths.getDigitalPass, {});
  }
  /** A token that signs the user in on the business's website. */
  getLoginToken$(userID: number) {
    return this.data$<{ token: string }>(userPaths.getLoginToken, { userID });
  }

  logout$(body: { userID: number; refreshTokens: string[]; pushToken: string | null }) {
    return this.service.sendOnce$({ url: userPaths.logout, body });
  }
  /**
   * Requests an e-mail for resetting the password. Returns true if it has been sent: the server reports this with a code that
   * means an error in other responses.
   */
  retreivePassword(email: string, groupID: number | null) {
    return this.service.sendOnce$({ url: userPaths.retrievePassword, body: { email, groupID } }).pipe(
      map(() => false),
      catchError((failure) =>
        getErrorResponseData(failure)?.code === MAIL_SENT ? of(true) : throwError(() => failure),
      ),
    );
  }

  private post$<Data>(url: string, body: object) {
    return this.service.read$<Data>({ url, body });
  }
  /**
   * Changes a client's role, location or trainer. The error "forbidden" counts as success: if the response to the first
   * try got lost, the client may already belong to another trainer, and the server refuses the retry.
   */
  private handOver$(
    url: string,
    userID: number,
    { seen, edited }: Edit<Coaching>,
    pick: (coaching: Coaching) => Partial<Coaching>,
  ) {
    return this.service.set$({
      url,
      record: records.user(userID),
      alreadyDoneCodes: [FORBIDDEN_CODE],
      read$: (own) =>
        new UserService(own)
          .readProfile$(userID)
          .pipe(
            map(({ role, locationID, trainerID }): Coaching => ({ role: role as ClientRole, locationID, trainerID })),
          ),
      edit: { seen, edited: { ...seen, ...edited } },
      texts: [],
      body: (coaching) => ({ userID, ...pick(coaching) }),
    });
  }
  private users$(url: string, body: object, options?: ListOptions) {
    return this.data$<UserPage>(url, body).pipe(
      map((data) => {
        const users = readList(listIn(data, 'users', options), 'id');
        return { users, total: data.total ?? users.length };
      }),
    );
  }
  private data$<Data>(url: string, body: object) {
    return this.post$<Data>(url, body).pipe(map(({ data }) => data));
  }
}

/**
 * The server replaces these fields completely. So the changed entries must be merged into the stored ones before they
 * are sent.
 */
const SWITCHES = ['email', 'notification', 'timeline'] as const;
const MAIL_SENT = 1;

declare module '@/core/store/state' {
  interface Services {
    userService: UserService;
  }
}
