import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { isActiveClient } from '@/common/profile/clientType';
import { deleteUser, getSetupLink } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useClientTypeActionSheet } from '@/feature/people/profile/useClientTypeActionSheet';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { deleteClient, deleteClientWarning, moreMenu: texts } = strings.profile;
const { moreMenu } = strings;

/** Opens the menu with actions for a client, such as deleting them. */
export const useProfileActionSheet = (clientId: number) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { openChangeClientTypeMenu } = useClientTypeActionSheet(clientId);
  const isActive = useAppSelector((state) => isActiveClient(User.profile(state, clientId).status));
  const { allowManageClient = false, ssoMute = false } =
    useAppSelector((state) => User.groupSettings(state, true)?.permission) ?? {};

  const askToDelete = () =>
    alert.show({
      title: deleteClient,
      message: deleteClientWarning,
      buttons: [
        { text: moreMenu.delete, style: 'destructive', onPress: () => dispatch(deleteUser(clientId)) },
        { text: moreMenu.cancel, style: 'cancel' },
      ],
      cancelable: false,
    });
  const openMenu = buildActionSheet(
    [
      {
        option: texts.assignTo,
        action: () => dispatch(navigateTo(RouteNames.AssignToScreen, { clientId }, `assignTo/${clientId}`)),
        hide: !isActive,
      },
      { option: texts.changeClientType, action: openChangeClientTypeMenu },
      {
        option: texts.calendarVisibility,
        action: () =>
          dispatch(navigateTo(RouteNames.ChangeCalendarVisibility, { clientId }, `calendarVisibility/${clientId}`)),
        hide: !allowManageClient || !isActive,
      },
      { option: texts.delete, action: askToDelete, hide: !allowManageClient },
      {
        option: texts.copySetupLink,
        action: () => dispatch(getSetupLink(clientId)),
        hide: !isActive || ssoMute,
      },
      { option: moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  return { openMenu };
};
