import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { ShortcutMenu } from '@/feature/addMenu/components/ShortcutMenu';

const withoutAddButton = ['Messenger', 'More'];
const withDigitalPass = ['Home'];

/** A club member with a barcode gets to the membership pass at a tap, unless the menu is in the way. */
export const showDigitalPassesSelector = (state: RootState) =>
  User.isClient(state) &&
  Boolean(User.barcode(User.profile(state))) &&
  Group.isClubAppEnabled(state) &&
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
    return (
      <View style={styles.frame}>
        <Component {...props} />
        {isSignedIn && <ShortcutMenu addButtonVisible={addButtonVisible} isQrCodeVisible={isQrCodeVisible} />}
      </View>
    );
  };

export default withAddButtonAndMenu;

const styles = StyleSheet.create({ frame: { flex: 1 } });
