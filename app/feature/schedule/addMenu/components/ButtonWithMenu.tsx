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
  /** The chat head has the corner. */
  offsetButtonWithMenu: boolean;
  /** So has the button of the membership pass, below the head. */
  isQrCodeVisible: boolean;
};

/**
 * The add button, and the menu that it opens. The button lies over the main tabs and a client's files; other screens can
 * still open the menu, to book a time for example.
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
        {/* The menu fades for a while after it has closed. The keyboard's focus must not stay in it. */}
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
        // It stays while the menu is open, since the keyboard's focus comes back to it.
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
