import { firstValueFrom, map } from 'rxjs';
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
  /** Resolves also when the server refuses: only the code 0 means saved. A height is in the given unit. */
  setProfile(profile: ProfileChanges, unitBodystats: BodystatUnit) {
    return firstValueFrom(this.data$<{ code: number }>(userPaths.setProfile, { profile, unitBodystats }));
  }

  getUserSettings$(userID: number) {
    return this.post$<{ stats?: UserSettings }>(userPaths.getSettings, { userID }).pipe(
      map(({ data: { stats = {} } }) => ({ data: { stats } })),
    );
  }
  setUserSettings$(userID: number, settings: UserSettings) {
    return this.post$(userPaths.setSettings, { userID, settings });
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

  add$(client: NewClient) {
    return this.change$(userPaths.add, client);
  }
  delete$(userID: number) {
    return this.change$(userPaths.delete, { userID });
  }
  setStatus$(userID: number, change: StatusChange) {
    return this.change$(userPaths.setStatus, { userID, ...change });
  }
  setUserTag$(userID: number, userTags: string[]) {
    return this.change$(userPaths.setTag, { userID, userTags });
  }
  setPrivilege$(change: PrivilegeChange) {
    return this.change$(userPaths.setPrivilege, change);
  }
  switchTrainer$(userID: number, locationID: number, trainerID: number) {
    return this.change$(userPaths.switchTrainer, { userID, locationID, trainerID });
  }
  switchLocation$(userID: number, locationID: number) {
    return this.change$(userPaths.switchLocation, { userID, locationID });
  }
  checkUserPermission$(userID: number) {
    return this.post$<UserPermission>(userPaths.checkPermission, { userID });
  }
  getConsultation$(userID: number) {
    return this.change$<{ consultation?: Consultation }>(userPaths.getConsultation, { userID }).pipe(
      // Whoever hasn't been asked yet has answered nothing.
      map(({ data: { consultation = {} } }) => ({ data: { consultation } })),
    );
  }
  setConsultation$(userID: number, consultation: Consultation) {
    return this.change$(userPaths.setConsultation, { userID, consultation });
  }
  getClientSummary$(userID: number, unitWeight: UnitsRecord['unitWeight']) {
    return this.post$<ClientSummary>(userPaths.getClientSummary, { userID, unitWeight });
  }
  getDashConfiguration$(userID: number) {
    return this.post$<{ tiles?: DashTile[] }>(userPaths.getDashConfiguration, { userID });
  }
  setDashConfiguration$(userID: number, tiles: DashTile[]) {
    return this.post$(userPaths.setDashConfiguration, { userID, tiles });
  }

  sendWelcomeEmail$(userID: number) {
    return this.change$(userPaths.sendWelcomeEmail, { userID });
  }
  sendConsultationForm$(userID: number) {
    return this.change$(userPaths.sendConsultationForm, { userID });
  }
  sendResetPasswordEmail$(userID: number) {
    return this.change$(userPaths.sendResetPasswordEmail, { userID });
  }
  getSetupLink$(userID: number) {
    return this.change$<{ url: string }>(userPaths.getSetupLink, { userID }).pipe(map(({ data }) => data));
  }

  /** Of the signed-in user. */
  requestDisconnect$(appType: string) {
    return this.post$(userPaths.disconnectApp, { appType });
  }
  getReferralCredit$(groupID: number) {
    return this.data$<{ credit?: number }>(userPaths.getReferralCredit, { groupID });
  }
  getGroupNotificationSettings$(threadId: GroupNotification['threadId']) {
    return this.post$<Pick<GroupNotification, 'notification'>>(userPaths.getGroupNotification, { threadId });
  }
  setGroupNotificationSettings$(setting: GroupNotification) {
    return this.post$(userPaths.setGroupNotification, setting);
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
    return this.post$(userPaths.logout, body);
  }
  /** The code 1 means that the mail is on its way. */
  retreivePassword(email: string, groupID: number | null) {
    return firstValueFrom(this.data$<{ code: number }>(userPaths.retrievePassword, { email, groupID }));
  }

  private post$<Data>(url: string, body: object) {
    return this.service.fetch$<Data>({ url, body });
  }
  /** Fails also when the server refuses with a code alone. */
  private change$<Data>(url: string, body: object) {
    return this.post$<Data>(url, body).pipe(onlyAccepted);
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

declare module '@/core/store/state' {
  interface Services {
    userService: UserService;
  }
}
