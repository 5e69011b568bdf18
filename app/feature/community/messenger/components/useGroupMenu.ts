import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteGroup, deleteUser, openAddNewMembersScreen } from '@/feature/community/groups/actions';
import { leaveGroupDialogs } from '@/feature/community/groups/components/members/memberDialogs';
import { getGroupById, getGroupMembers, isGroupAdmin } from '@/feature/community/groups/selectors';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { messenger: texts, moreMenu } = strings;

/** Returns the functions that open the menu of the current group, for trainers and for clients. */
export const useGroupMenu = (groupID: number) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const group = useAppSelector(getGroupById(groupID));
  const userList = useAppSelector(getGroupMembers(groupID));
  const isLeader = useAppSelector(isGroupAdmin(groupID));
  const userId = useAppSelector((state) => User.id(state, true));
  const name = group?.name ?? '';

  const openSettings = (isAdmin: boolean) => dispatch(navigateTo(RouteNames.GroupSettings, { groupID, isAdmin }));
  const rename = () =>
    dispatch(navigateTo(RouteNames.RenameGroup, { id: groupID, name, icon: group?.icon }, `groupLook/${groupID}`));
  const remove = () => dispatch(deleteGroup(groupID));
  const leave = () =>
    leaveGroupDialogs({
      userList: userList ?? [],
      userId,
      name,
      deleteUser: (id) => dispatch(deleteUser(groupID, id)),
      deleteGroup: remove,
    });
  const askToDelete = () =>
    alert.show({
      title: texts.deleteGroupTitle,
      message: texts.deleteGroupMessage,
      buttons: [
        { text: texts.cancel1, style: 'cancel' },
        { text: texts.delete, style: 'destructive', onPress: remove },
      ],
      cancelable: false,
    });

  const cancel = { option: moreMenu.cancel };
  return {
    openTrainerMenu: buildActionSheet(
      [
        { option: texts.addMember, hide: !isLeader, action: () => dispatch(openAddNewMembersScreen(groupID, name)) },
        { option: texts.settings, action: () => openSettings(isLeader) },
        { option: texts.rename, hide: !isLeader, action: rename },
        // The question before leaving depends on the other members, so they must be loaded.
        { option: texts.leaveGroup, destructive: !isLeader, disable: !userList, action: leave },
        { option: texts.deleteGroup, hide: !isLeader, destructive: true, action: askToDelete },
        cancel,
      ],
      showActionSheet,
    ),
    openClientMenu: buildActionSheet(
      [{ option: texts.settings, action: () => openSettings(false) }, cancel],
      showActionSheet,
    ),
  };
};
