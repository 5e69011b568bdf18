import { map } from 'rxjs';
import type { RequestService, Result } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { strings } from '@/core/strings/strings';
import type { GroupMember, GroupRole } from '@/feature/community/groups/components/members/types';
import { userGroupPaths as paths } from '@/feature/community/groups/paths';
import { toPermission } from '@/feature/community/groups/permission';
import type {
  GroupAddons,
  GroupAddonsEntry,
  GroupMembers,
  GroupPermission,
  UserGroup,
  UserGroupType,
} from '@/feature/community/groups/types';

/** 0 when the server did what was asked. */
type Answer = { code?: number };

/** Whoever has a role in a group belongs to it. */
const toGroup = (sent: Partial<UserGroup>, isOwn = sent.role !== undefined): UserGroup => ({
  unread: false,
  totalUnreadMessages: 0,
  numberOfUsers: 0,
  isCurrentUserInGroup: isOwn,
  name: strings.messenger.groupPM,
  ...(sent as Pick<UserGroup, 'id'>),
});

/** The groups in which several people talk. */
export class UserGroupService {
  constructor(private readonly service: RequestService) {}

  private body$<Body = Answer>(url: string, body: object) {
    return this.service.fetch$<Body>({ url, body }).pipe(map(({ data }) => data));
  }

  userGroupAdd(name: string, icon: string, type: UserGroupType, permission: GroupPermission) {
    return this.body$<Answer & { id?: number }>(paths.add, { name, icon, type, permission });
  }

  /** All groups that the user may see, or only those that they belong to. */
  userGroupGetList$(view: 'all' | 'mine', start?: number | null, count?: number | null) {
    return this.body$<{ userGroups?: Partial<UserGroup>[] }>(paths.getList, { view, start, count }).pipe(
      map(({ userGroups }) => ({
        userGroups: readList(userGroups, 'id').map((group) => toGroup(group, view === 'mine' || undefined)),
      })),
    );
  }

  get$(id: number) {
    return this.service.fetch$<Partial<UserGroup>>({ url: paths.get, body: { id } }).pipe(
      map(({ data, status }): Result<UserGroup> => {
        if (data.id === undefined) throw new Error('The answer holds no group');
        return { data: toGroup(data), status };
      }),
    );
  }

  getUserList(id: number) {
    return this.body$<{ users?: GroupMember[]; total?: number }>(paths.getUserList, { id }).pipe(
      map(({ users, total }): GroupMembers => {
        const members = readList(users, 'id');
        return { users: members, total: total ?? members.length };
      }),
    );
  }

  getAddons$(id: number) {
    return this.body$<Omit<GroupAddonsEntry, 'id'>>(paths.getAddons, { id }).pipe(
      map(({ addons = {}, permission, ...more }) => ({ ...more, addons, permission: toPermission(permission) })),
    );
  }

  /** What isn't given stays as it is. */
  setAddons$(id: number, addons: GroupAddons = {}, permission: Partial<GroupPermission> = {}) {
    return this.service.fetch$<Answer>({ url: paths.setAddons, body: { addons, id, permission } });
  }

  deleteUser(id: number, userID: number) {
    return this.body$(paths.deleteUser, { id, userID });
  }

  deleteGroup(id: number) {
    return this.body$(paths.delete, { id });
  }

  setGroup(id: number, name: string, icon: string) {
    return this.body$(paths.set, { id, name, icon });
  }

  addUser(id: number, email: string | null, userID: number) {
    return this.body$(paths.addUser, { id, email, userID });
  }

  setUserRole$(id: number, userID: number, role: GroupRole) {
    return this.service.fetch$<Answer>({ url: paths.setUserRole, body: { id, userID, role } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    userGroupService: UserGroupService;
  }
}
