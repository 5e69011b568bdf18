import { Portal } from '@gorhom/portal';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { isMainTabName, selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { bodyStatsSelectors } from '@/feature/progress/bodyStats/selectors';
import { menuClose, menuOpen } from '@/feature/schedule/addMenu/actions';
import { FloatingButton } from '@/feature/schedule/addMenu/components/FloatingButton';
import { useShowForAttachment } from '@/feature/schedule/addMenu/components/itemMenu/useShowFor';
import { OpenMenu } from '@/feature/schedule/addMenu/components/OpenMenu';
import { Overlay } from '@/feature/schedule/addMenu/components/Overlay';
import { TabBarSpace } from '@/feature/schedule/addMenu/components/TabBarSpace';
import { BUTTON, GAP, mayAdd } from '@/feature/schedule/addMenu/floating';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { isMenuOpen } from '@/feature/schedule/addMenu/selectors';
import { Hideable } from '@/platform/hideable/Hideable';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Cover } from '@/ui/screen/Cover';

const isMainScreen = () => isMainTabName(selectors.currentScreenName() ?? '');

type Props = {
  visible: boolean;
  /** True if the chat head (the clients' round chat button) is shown. The add button then moves up to leave the corner free. */
  offsetButtonWithMenu: boolean;
  /** True if the button of the membership pass is shown. The add button then moves up above it. */
  isQrCodeVisible: boolean;
};

/**
 * The add button and the menu that it opens. The button is shown on the main tabs and on the screen with a client's files. The
 * menu can open on other screens too, for example to book an appointment.
 */
export const ButtonWithMenu = ({ visible, offsetButtonWithMenu, isQrCodeVisible }: Props) => {
  const dispatch = useDispatch();
  const isOpen = useAppSelector(isMenuOpen);
  const isAllowed = useAppSelector(mayAdd);
  const isOpeningBodyStats = useAppSelector(bodyStatsSelectors.inProgress);
  const isAttachments = useShowForAttachment();
  const hasButton = useNavigationListen(isMainScreen) || isAttachments;
  if (!visible) return null;
  return (
    <>
      <Portal>
        {/* The closed menu stays rendered while it fades out. `Hideable` takes the keyboard focus out of it at once. */}
        <Hideable isHidden={!isOpen} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
          <Cover
            aria-label={strings.addMenu.add}
            isModal={isOpen}
            role={isOpen ? 'dialog' : 'none'}
            style={StyleSheet.absoluteFill}
          >
            <Overlay closeMenu={() => dispatch(menuClose())} isButtonActivated={isOpen} />
            {isOpen && <OpenMenu />}
          </Cover>
        </Hideable>
      </Portal>
      <FullScreenLoader inProgress={isOpeningBodyStats && hasButton} indicatorSize="small" />
      {hasButton && isAllowed && (
        // The button stays rendered while the menu is open, because the keyboard focus returns to it.
        <View pointerEvents="box-none" style={[styles.layer, isOpen && styles.covered]}>
          <FloatingButton
            icon={addMenuImages.plusIcon}
            label={strings.addMenu.add}
            onPress={() => dispatch(menuOpen())}
            style={{ marginBottom: GAP + BUTTON * (Number(offsetButtonWithMenu) + Number(isQrCodeVisible)) }}
            testID={TEST_ID.ADD_MENU.ADD}
          />
          <TabBarSpace />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', justifyContent: 'flex-end' },
  covered: { opacity: 0 },
});
