import { catchError, firstValueFrom, map, of, throwError } from 'rxjs';
import type { UnitsRecord } from '@/common/units/types';
import { userPaths } from '@/common/user/paths';
import type {
  BodystatUnit,
  ClientListRequest,
  DashTile,
  FindRequest,
  GroupNotification,
  NewClient,
  PrivilegeChange,
  ProfileChanges,
  ProfilesAnswer,
  StatusChange,
  UserPage,
} from '@/common/user/requests/types';
import {
  type BusinessLocation,
  type ClientSummary,
  type Consultation,
  clientListSortType,
  type UserPermission,
  UserSearchSort,
  type UserSettings,
} from '@/common/user/types';
import { BAD_REQUEST_CODE, FORBIDDEN_CODE, getErrorResponseData } from '@/core/requests/helpers';
import type { Look } from '@/core/server/additions';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';

/** The server's operations on users. */
export class UserService {
  constructor(private readonly service: RequestService) {}

  /** Heights come in the given unit. */
  getProfiles(userIDs: number[], unitBodystats: BodystatUnit) {
    return firstValueFrom(
      this.data$<ProfilesAnswer>(userPaths.getProfile, { userIDs, unitBodystats }).pipe(
        map(({ usrProfile }) => ({ usrProfile: usrProfile && readList(usrProfile, 'id') })),
      ),
    );
  }
  /** For the sign-in, when the user's units aren't known yet: the height comes in centimetres. */
  getProfile$(userID: number) {
    return this.post$<ProfilesAnswer>(userPaths.getProfile, { userIDs: [userID], unitBodystats: 'cm' });
  }
  /** A height is in the given unit. */
  setProfile(profile: ProfileChanges, unitBodystats: BodystatUnit) {
    return this.set$(userPaths.setProfile, { profile, unitBodystats }, `profile ${profile.id}`);
  }

  getUserSettings$(userID: number) {
    return this.post$<{ stats?: UserSettings }>(userPaths.getSettings, { userID }).pipe(
      map(({ data: { stats = {} } }) => ({ data: { stats } })),
    );
  }
  setUserSettings$(userID: number, settings: UserSettings) {
    return this.set$(userPaths.setSettings, { userID, settings }, `settings ${userID}`);
  }

  getClientsList$({
    userID,
    locationID,
    view,
    filter,
    sort = clientListSortType.name,
    start,
    count,
  }: ClientListRequest) {
    return this.users$(userPaths.getClientList, { userID, locationID, view, filter, sort, start, count });
  }
  find$({ searchTerm = '', sort = UserSearchSort.name, start = 0, count = 30, ...rest }: FindRequest) {
    return this.users$(userPaths.find, { searchTerm, sort, start, count, ...rest });
  }
  getLocations$(userID: number) {
    return this.data$<{ locations: BusinessLocation[] }>(userPaths.getLocations, { userID }).pipe(
      map(({ locations }) => ({ locations: readList(locations, 'id', 'name') })),
    );
  }
  getGroups$(request: Record<string, unknown>) {
    return this.data$<{ userGroups: unknown[] }>(userPaths.getGroups, request);
  }

  add$(client: NewClient, look: Look<unknown, number[]>) {
    return this.service.add$({ url: userPaths.add, body: client }, look);
  }
  delete$(userID: number) {
    return this.service.remove$({ url: userPaths.delete, body: { userID }, record: recordOf(userID) });
  }
  setStatus$(userID: number, change: StatusChange) {
    return this.set$(userPaths.setStatus, { userID, ...change }, recordOf(userID));
  }
  setUserTag$(userID: number, userTags: string[]) {
    return this.set$(userPaths.setTag, { userID, userTags }, recordOf(userID));
  }
  setPrivilege$(change: PrivilegeChange) {
    return this.handOver$(userPaths.setPrivilege, change);
  }
  switchTrainer$(userID: number, locationID: number, trainerID: number) {
    return this.handOver$(userPaths.switchTrainer, { userID, locationID, trainerID });
  }
  switchLocation$(userID: number, locationID: number) {
    return this.set$(userPaths.switchLocation, { userID, locationID }, recordOf(userID));
  }
  checkUserPermission$(userID: number) {
    return this.post$<UserPermission>(userPaths.checkPermission, { userID });
  }
  getConsultation$(userID: number) {
    return this.post$<{ consultation?: Consultation }>(userPaths.getConsultation, { userID }).pipe(
      onlyAccepted,
      // Whoever hasn't been asked yet has answered nothing.
      map(({ data: { consultation = {} } }) => ({ data: { consultation } })),
    );
  }
  setConsultation$(userID: number, consultation: Consultation) {
    return this.set$(userPaths.setConsultation, { userID, consultation }, `consultation ${userID}`);
  }
  getClientSummary$(userID: number, unitWeight: UnitsRecord['unitWeight']) {
    return this.post$<ClientSummary>(userPaths.getClientSummary, { userID, unitWeight });
  }
  getDashConfiguration$(userID: number) {
    return this.post$<{ tiles?: DashTile[] }>(userPaths.getDashConfiguration, { userID });
  }
  setDashConfiguration$(userID: number, tiles: DashTile[]) {
    return this.set$(userPaths.setDashConfiguration, { userID, tiles }, `tiles ${userID}`);
  }

  sendWelcomeEmail$(userID: number) {
    return this.service.tell$({ url: userPaths.sendWelcomeEmail, body: { userID } });
  }
  sendConsultationForm$(userID: number) {
    return this.service.tell$({ url: userPaths.sendConsultationForm, body: { userID } });
  }
  sendResetPasswordEmail$(userID: number) {
    return this.service.tell$({ url: userPaths.sendResetPasswordEmail, body: { userID } });
  }
  getSetupLink$(userID: number) {
    return this.post$<{ url: string }>(userPaths.getSetupLink, { userID }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  /** Of the signed-in user. */
  requestDisconnect$(appType: string) {
    const change = { url: userPaths.disconnectApp, body: { appType }, record: `partner ${appType}` };
    return this.service.remove$({ ...change, doneCodes: [BAD_REQUEST_CODE] });
  }
  getReferralCredit$(groupID: number) {
    return this.data$<{ credit?: number }>(userPaths.getReferralCredit, { groupID });
  }
  getGroupNotificationSettings$(threadId: GroupNotification['threadId']) {
    return this.post$<Pick<GroupNotification, 'notification'>>(userPaths.getGroupNotification, { threadId });
  }
  setGroupNotificationSettings$(setting: GroupNotification) {
    return this.set$(userPaths.setGroupNotification, setting, `notifications ${setting.threadId}`);
  }
  /** The member's access card, as the phone's wallet takes it. */
  getDigitalPass$() {
    return this.post$<string>(userPaths.getDigitalPass, {});
  }
  /** Signs the user in on one of the business's web pages. */
  getLoginToken$(userID: number) {
    return this.data$<{ token: string }>(userPaths.getLoginToken, { userID });
  }

  logout$(body: { userID: number; refreshTokens: string[]; pushToken: string | null }) {
    return this.service.tell$({ url: userPaths.logout, body });
  }
  /** Is the mail on its way? The server says so with a code that elsewhere means no. */
  retreivePassword(email: string, groupID: number | null) {
    return this.service.tell$({ url: userPaths.retrievePassword, body: { email, groupID } }).pipe(
      map(() => false),
      catchError((failure) =>
        getErrorResponseData(failure)?.code === MAIL_SENT ? of(true) : throwError(() => failure),
      ),
    );
  }

  private post$<Data>(url: string, body: object) {
    return this.service.read$<Data>({ url, body });
  }
  private set$(url: string, body: object, record: string) {
    return this.service.set$({ url, body, record });
  }
  /** A trainer may change nothing any more of a client whom the first try has made another one's. */
  private handOver$(url: string, body: PrivilegeChange | { userID: number; trainerID: number; locationID: number }) {
    return this.service.set$({ url, body, record: recordOf(body.userID), doneCodes: [FORBIDDEN_CODE] });
  }
  private users$(url: string, body: object) {
    return this.data$<UserPage>(url, body).pipe(
      map(({ users, total }) => {
        const read = readList(users, 'id');
        return { users: read, total: total ?? read.length };
      }),
    );
  }
  private data$<Data>(url: string, body: object) {
    return this.post$<Data>(url, body).pipe(map(({ data }) => data));
  }
}

const recordOf = (userID: number) => `user ${userID}`;
const MAIL_SENT = 1;

declare module '@/core/store/state' {
  interface Services {
    userService: UserService;
  }
}
