import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { checkUserPermission } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import {
  deleteGroup,
  deleteUser,
  getUserList,
  openAddNewMembersScreen,
  setUserRole,
} from '@/feature/community/groups/actions';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { GroupViewMembers as MemberList } from '@/feature/community/groups/components/members/GroupViewMembers';
import { Unavailable } from '@/feature/community/groups/components/Unavailable';
import { areMembersLoading, getGroupById, getGroupMembers, isGroupAdmin } from '@/feature/community/groups/selectors';
import { openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import { openProfile } from '@/feature/people/profile/actions';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { NavbarText } from '@/ui/navbar/NavbarText';

/** Lists the members of a group. Trainers can open a menu for each member. */
export const GroupViewMembers = ({ route }: ScreenProps<'GroupViewMembers'>) => {
  const { groupID } = route.params;
  const dispatch = useDispatch();
  const name = useAppSelector(getGroupById(groupID))?.name ?? '';
  const userList = useAppSelector(getGroupMembers(groupID));
  const isLoading = useAppSelector(areMembersLoading(groupID));
  const isLeader = useAppSelector(isGroupAdmin(groupID));
  const isSaving = useAppSelector(({ userGroups }) => userGroups.isSaving[groupID]);
  const permissions = useAppSelector(({ user }) => user.userPermissions);
  const isTrainer = useAppSelector(User.isTrainer);
  const userID = useAppSelector((state) => User.id(state, true));
  useLoadInFront(getUserList, groupID);

  const add = () => dispatch(openAddNewMembersScreen(groupID, name));
  return (
    <GroupScreen
      inProgress={isSaving}
      right={isLeader && <NavbarText onPress={add} text={strings.navbar.add} textWeight="bold" />}
      title={strings.groups.members}
    >
      {userList ? (
        <MemberList
          actions={{
            sendMessage: (id) => dispatch(openThreadByUserId(id)),
            openProfile: (id) =>
              dispatch(openProfile(id, TRANSITION_TYPES.SLIDE_VERTICAL, undefined, EVENT_FROM.GROUP_MEMBERS)),
            openOwnProfile: () => dispatch(navigateTo(RouteNames.MyProfile)),
            setUserRole: (id, role) => dispatch(setUserRole(groupID, id, role)),
            deleteUser: (id) => dispatch(deleteUser(groupID, id)),
            deleteGroup: () => dispatch(deleteGroup(groupID)),
          }}
          checkPermission={(id) => dispatch(checkUserPermission(id))}
          group={{ name, userList, userID, isLeader }}
          isTrainer={isTrainer}
          permissions={permissions}
          renderPicture={({ profileIconUrl }) => <ProfilePicture profileIconUrl={profileIconUrl} />}
        />
      ) : (
        <Unavailable inProgress={isLoading} onRetry={() => dispatch(getUserList(groupID))} />
      )}
    </GroupScreen>
  );
};
