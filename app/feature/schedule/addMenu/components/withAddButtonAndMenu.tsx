import { type ComponentType, useDeferredValue } from 'react';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { SwitchIntoMenu } from '@/feature/people/clients/components/session/SwitchIntoMenu';
import {
  withoutTalkingHead,
  withoutTalkingHeadReimagine,
} from '@/feature/schedule/addMenu/components/routesWithoutTalkingHead';
import { ShortcutMenu } from '@/feature/schedule/addMenu/components/ShortcutMenu';

const withoutAddButton = ['Messenger', 'More'];
const withDigitalPass = ['Home'];

/** A club member with a barcode gets to the membership pass at a tap, unless the menu is in the way. */
export const showDigitalPassesSelector = (state: RootState) =>
  User.isClient(state) &&
  Boolean(User.barcode(User.profile(state))) &&
  Group.hasClubAppAddOn(state) &&
  !state.menu.menuStack.length &&
  User.isXolClient(state);

/** Lays the add button and its menu over a component. */
export const withAddButtonAndMenu = <Props extends object>(Component: ComponentType<Props>) =>
  function WithAddButtonAndMenu(props: Props) {
    const { allowTotalRedesign } = useFeatureFlags();
    const isSignedIn = useAppSelector(User.isSignedIn);
    const allowManageClient = useAppSelector(User.allowManagclient);
    const allowAppointmentAction = useAppSelector(Group.allowAppointmentAction);
    const isLiteApp = useAppSelector(Group.isLiteApp);
    const hasDigitalPass = useAppSelector(showDigitalPassesSelector) && allowTotalRedesign;
    const addButtonVisible = useNavigationListen(
      selectors.addMenuAddButtonVisible(withoutAddButton, allowManageClient, allowAppointmentAction, isLiteApp),
    );
    const isQrCodeVisible = useNavigationListen(selectors.qrCodeVisible(withDigitalPass)) && hasDigitalPass;
    const isTrainer = useAppSelector(User.isTrainer);
    const isNotBasicMember = !useAppSelector(User.isBasicMember);
    const talkingHeadVisible = useNavigationListen(
      selectors.talkingHeadVisible(
        allowTotalRedesign ? withoutTalkingHeadReimagine : withoutTalkingHead,
        isNotBasicMember,
        isTrainer,
      ),
    );
    const cachedUserId = useAppSelector(({ session }) => session.cachedUserId);
    const hasDrawer = useNavigationListen(selectors.addMenuEnableDraweMenu(addButtonVisible, isTrainer, cachedUserId));
    // The first screen is shown before what floats over it.
    const hasShortcuts = useDeferredValue(isSignedIn, false);
    return (
      <SwitchIntoMenu disabled={!hasDrawer}>
        <Component {...props} />
        {isSignedIn && hasShortcuts && (
          <ShortcutMenu
            addButtonVisible={addButtonVisible}
            isQrCodeVisible={isQrCodeVisible}
            talkingHeadVisible={talkingHeadVisible}
          />
        )}
      </SwitchIntoMenu>
    );
  };

export default withAddButtonAndMenu;
