import { forkJoin, map } from 'rxjs';
import { FORBIDDEN_CODE } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Edit, Result } from '@/core/server/types';
import { strings } from '@/core/strings/strings';
import type { GroupMember, GroupRole } from '@/feature/community/groups/components/members/types';
import { userGroupPaths as paths } from '@/feature/community/groups/paths';
import { toPermission } from '@/feature/community/groups/permission';
import type {
  GroupAddons,
  GroupAddonsEntry,
  GroupMembers,
  GroupPermission,
  GroupProgram,
  UserGroup,
  UserGroupType,
} from '@/feature/community/groups/types';

type GroupName = { name: string; icon: string };
type GroupSettings = { addons: GroupAddons; permission: GroupPermission };

/** Converts the server's record of a group. Users who have a role in a group are its members. */
const toGroup = (sent: Partial<UserGroup>, isOwn = sent.role !== undefined): UserGroup => ({
  unread: false,
  totalUnreadMessages: 0,
  numberOfUsers: 0,
  isCurrentUserInGroup: isOwn,
  name: strings.messenger.groupPM,
  ...(sent as Pick<UserGroup, 'id'>),
});

const programIn = (masterProgram?: GroupProgram) => masterProgram?.program?.id;

/** The server's operations on groups. */
export class UserGroupService {
  constructor(private readonly service: RequestService) {}

  private body$<Body>(url: string, body: object) {
    return this.service.read$<Body>({ url, body }).pipe(map(({ data }) => data));
  }

  /**
   * Adds a group and emits its id. If the response is lost, finds the new group by its name, because no two groups have the
   * same name.
   */
  userGroupAdd(name: string, icon: string, type: UserGroupType, permission: GroupPermission, known: number[]) {
    return this.service.add$(
      { url: paths.add, body: { name, icon, type, permission } },
      {
        mark: known,
        find$: (before) =>
          this.userGroupGetList$('all').pipe(
            map(
              ({ userGroups }) =>
                userGroups.find((group) => group.name.trim() === name.trim() && !before.includes(group.id))?.id,
            ),
          ),
      },
      ({ id }: { id?: number }) => {
        if (id === undefined) throw new Error('The answer lacks the id of the group');
        return id;
      },
    );
  }

  /** Emits all groups that the user can see, or only the groups to which they belong. */
  userGroupGetList$(view: 'all' | 'mine', start?: number | null, count?: number | null) {
    return this.body$<{ userGroups?: Partial<UserGroup>[] }>(paths.getList, { view, start, count }).pipe(
      map((data) => ({
        userGroups: readList(listIn(data, 'userGroups'), 'id').map((group) =>
          toGroup(group, view === 'mine' || undefined),
        ),
      })),
    );
  }

  get$(id: number) {
    return this.service.read$<Partial<UserGroup>>({ url: paths.get, body: { id } }).pipe(
      map(({ data, status }): Result<UserGroup> => {
        if (data.id === undefined) throw new Error('The answer holds no group');
        return { data: toGroup(data), status };
      }),
    );
  }

  getUserList(id: number, options?: ListOptions) {
    return this.body$<{ users?: GroupMember[]; total?: number }>(paths.getUserList, { id }).pipe(
      map((data): GroupMembers => {
        const members = readList(listIn(data, 'users', options), 'id');
        return { users: members, total: data.total ?? members.length };
      }),
    );
  }

  getAddons$(id: number) {
    return this.body$<Omit<GroupAddonsEntry, 'id'>>(paths.getAddons, { id }).pipe(
      map(({ addons = {}, permission, ...more }) => ({ ...more, addons, permission: toPermission(permission) })),
    );
  }

  /**
   * Sets the program of a group. `seen` is the program that the user has seen: stops if another leader has changed it since. An
   * empty `masterProgram` removes the program.
   */
  setProgram$(id: number, masterProgram: GroupProgram, seen: GroupProgram) {
    // If an earlier request got no response, the server may already have the new program. So the new program doesn't count as a
    // change by another leader.
    const known = [undefined, programIn(seen), programIn(masterProgram)];
    return this.service.set$({
      url: paths.setAddons,
      body: { id, addons: { masterProgram }, permission: {} },
      isPlain: true,
      record: records.groupSettings(id),
      read$: (own) => new UserGroupService(own).getAddons$(id),
      findUnseen: ({ addons }) => !known.includes(programIn(addons.masterProgram)),
    });
  }

  /** Merges the user's changes into the current settings, and emits the result. */
  setAddons$(id: number, edit: Edit<GroupSettings>) {
    return this.service
      .set$({
        url: paths.setAddons,
        record: records.groupSettings(id),
        read$: (own) =>
          new UserGroupService(own)
            .getAddons$(id)
            .pipe(map(({ addons, permission }): GroupSettings => ({ addons, permission }))),
        edit,
        texts: [],
        body: (settings) => ({ id, ...settings }),
      })
      .pipe(map(({ sent: { addons, permission } }): GroupSettings => ({ addons, permission })));
  }

  deleteUser(id: number, userID: number) {
    return this.service.remove$({
      url: paths.deleteUser,
      body: { id, userID },
      record: records.groupMember(id, userID),
    });
  }

  /**
   * Deletes a group with its posts and files. Stops if new members have joined or if there are unread messages, because the
   * user didn't know about them.
   */
  deleteGroup(id: number, members: number[]) {
    return this.service.remove$({
      url: paths.delete,
      body: { id },
      record: records.group(id),
      read$: (own) => {
        const service = new UserGroupService(own);
        // Without members, the server may leave out the list, and such a group must be deletable, too.
        return forkJoin([service.getUserList(id, { isListRequired: members.length > 0 }), service.get$(id)]);
      },
      findUnseen: ([{ users }, { data }]) => data.unread || users.some((user) => !members.includes(user.id)),
    });
  }

  setGroup(id: number, edit: Edit<GroupName>) {
    return this.service.set$({
      url: paths.set,
      record: records.group(id),
      read$: (own) =>
        new UserGroupService(own)
          .get$(id)
          .pipe(map(({ data: { name, icon = edit.edited.icon } }): GroupName => ({ name, icon }))),
      edit,
      texts: [],
      body: ({ name, icon }) => ({ id, name, icon }),
    });
  }

  addUser(id: number, email: string | null, userID: number) {
    return this.service.set$({
      url: paths.addUser,
      body: { id, email, userID },
      isPlain: true,
      record: records.groupMember(id, userID),
      alreadyDoneCodes: [RefusalCode.alreadyMember],
    });
  }

  setUserRole$(id: number, userID: number, role: GroupRole) {
    return this.service.set$({
      url: paths.setUserRole,
      body: { id, userID, role },
      record: records.groupMember(id, userID),
      // If leaders give up their own role and the request is repeated, the server refuses it, because they no longer lead the
      // group. So this error means that the first request has succeeded.
      alreadyDoneCodes: [FORBIDDEN_CODE],
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    userGroupService: UserGroupService;
  }
}
