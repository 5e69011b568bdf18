import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { clientStatus } from '@/common/profile/clientStatus';
import { isActiveClient, isCoachingType } from '@/common/profile/clientType';
import { setUserStatus } from '@/common/user/requests/actions';
import { getChangeClientErrorText } from '@/common/user/requests/changeClientError';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { hasBasicMembers } from '@/feature/people/memberRole/assignment';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import type { ActionSheetOption } from '@/ui/sheets/action/types';

const texts = strings.profile.clientType;

/**
 * Opens a menu for changing a client's type. It contains only the types that the business has and that the current user may
 * assign.
 */
export const useClientTypeActionSheet = (clientId: number) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { role, status } = useAppSelector((state) => User.profile(state, clientId));
  const mayManage = useAppSelector(User.allowManagclient);
  const offersCoaching = useAppSelector(Group.isFitnesEnabled);
  const offersBasic = useAppSelector(hasBasicMembers);
  const isRegularTrainer = useAppSelector((state) => User.isRegularTrainer(state, true));
  const isActive = isActiveClient(status);
  const isCoached = isCoachingType(role, status);

  const coach = (title: string) => () =>
    dispatch(navigateTo(RouteNames.ChangeClientRole, { clientId, title }, `coaching/${clientId}`));
  const makeBasic = (title: string) => () =>
    dispatch(navigateTo(RouteNames.ActivateAsBasicScreen, { clientId, title }, `activateAsBasic/${clientId}`));
  const deactivate = () =>
    alert.show({
      title: texts.deactivateQuestion,
      message: texts.deactivateText,
      buttons: [
        { text: strings.moreMenu.cancel, style: 'cancel' },
        {
          text: texts.deactivate,
          style: 'destructive',
          onPress: () => dispatch(setUserStatus(clientId, { status: clientStatus.deactivated })),
        },
      ],
      cancelable: false,
    });

  const change = (option: string, action: () => void, isPossible: boolean): ActionSheetOption => ({
    option,
    action,
    hide: !isPossible,
  });
  const changes = [
    change(texts.changeCoaching, coach(texts.changeCoaching), isCoached),
    change(
      texts.changeToCoaching,
      coach(texts.changeToCoaching),
      mayManage && offersCoaching && isActive && !isCoached,
    ),
    change(texts.changeToBasic, makeBasic(texts.changeToBasic), mayManage && offersBasic && isCoached),
    change(texts.activateCoaching, coach(texts.activateCoaching), mayManage && offersCoaching && !isActive),
    change(texts.activateBasic, makeBasic(texts.activateBasic), mayManage && offersBasic && !isActive),
    {
      ...change(texts.deactivate, deactivate, mayManage && status !== clientStatus.deactivated),
      destructive: true,
    },
  ];
  const openMenu = buildActionSheet(
    [...changes, { option: strings.moreMenu.cancel }],
    showActionSheetWithOptions,
    texts.title,
  );
  const explain = () => {
    const { title, message } = getChangeClientErrorText(isRegularTrainer);
    dispatch(showInfo(title, message));
  };
  return { openChangeClientTypeMenu: changes.every(({ hide }) => hide) ? explain : openMenu };
};
