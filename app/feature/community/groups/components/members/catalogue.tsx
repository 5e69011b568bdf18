/*
 * Shows the member list with five sample people. Members and permissions are local state, so
 * changing a role, removing somebody or deleting the group changes the list at once. The other
 * actions write a line of text above it. Permissions arrive after a delay, so the waiting before a
 * menu opens can be tried out too.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { icons } from '@/common/theme/icons';
import type { UserPermission } from '@/common/user/types';
import { GroupViewMembers } from '@/feature/community/groups/components/members/GroupViewMembers';
import { type GroupMember, type GroupRole, ROLE } from '@/feature/community/groups/components/members/types';
import { Icon } from '@/ui/images/icon/Icon';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

const OWN_ID = 1;
/**
 * The order is mixed, so the sorting is visible: the list shows Tara and Owen, then Theodora, then
 * Clara and Ben. People of equal rank keep the order they have here.
 */
const people: GroupMember[] = [
  { id: 4, firstName: 'Clara', lastName: 'Bergmann', client: true, type: 'client' },
  { id: OWN_ID, firstName: 'Tara', lastName: 'Voss', admin: true, type: 'trainer' },
  { id: 2, firstName: 'Owen', lastName: 'Marsh', admin: true, type: 'trainer', role: 'owner' },
  { id: 3, firstName: 'Theodora-Alexandrina', lastName: 'Featherstonehaugh-Smythe', type: 'trainer' },
  { id: 5, firstName: 'Ben', lastName: 'Okafor', client: true, type: 'client' },
];

const Members = () => {
  const [userList, setUserList] = useState(people);
  const [permissions, setPermissions] = useState<Record<number, UserPermission>>({});
  const [done, setDone] = useState('Press a member');
  // The first press on a member opens the menu after about 550 ms: a pause of 250 ms in
  // useMemberMenu and 300 ms here. Ben has id 5 and gets no manageUser, so his profile option is
  // disabled.
  const checkPermission = (id: number) =>
    setTimeout(() => setPermissions((known) => ({ ...known, [id]: { messageUser: true, manageUser: id !== 5 } })), 300);
  // Creates a new array with a copy of the changed member, so React draws the list again and the
  // row moves to its new rank.
  const setUserRole = (id: number, role: GroupRole) =>
    setUserList((members) => members.map((one) => (one.id === id ? { ...one, admin: role === ROLE.ADMIN } : one)));
  return (
    <View style={{ height: 480 }}>
      <P style={{ paddingHorizontal: 16 }}>{done}</P>
      <GroupViewMembers
        actions={{
          sendMessage: (id) => setDone(`Message to ${id}`),
          openProfile: (id) => setDone(`Profile of ${id}`),
          openOwnProfile: () => setDone('Your own profile'),
          setUserRole,
          deleteUser: (id) => setUserList((members) => members.filter((one) => one.id !== id)),
          deleteGroup: () => setUserList([]),
        }}
        checkPermission={checkPermission}
        group={{ name: 'Early birds', userList, userID: OWN_ID, isLeader: true }}
        isTrainer
        permissions={permissions}
        renderPicture={() => <Icon icon={icons.farCircleUser} size={32} />}
      />
    </View>
  );
};

export const entries: CatalogueEntry[] = [{ title: 'Members of a group', Component: Members }];
