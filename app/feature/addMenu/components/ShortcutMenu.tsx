/*
 * Draws two independent overlays: a shortcut to the digital passes, and the add button with its
 * menu. The caller decides through the props which of them is visible. The shortcut only
 * dispatches an action, and the menu handles its own content.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { ButtonWithMenu } from '@/feature/addMenu/components/ButtonWithMenu';
import { FloatingButton } from '@/feature/addMenu/components/FloatingButton';
import { TabBarSpace } from '@/feature/addMenu/components/TabBarSpace';
import { addMenuImages } from '@/feature/addMenu/images';
import { openDigitalPasses } from '@/feature/digitalPasses/actions';
import { system } from '@/platform/system/system';
import { TEST_ID } from '@/ui/testID/testID';

type Props = { addButtonVisible: boolean; isQrCodeVisible: boolean };

/** What floats over the screens: the add button with its menu, and a club member's way to the membership pass. */
export const ShortcutMenu = ({ addButtonVisible, isQrCodeVisible }: Props) => {
  const dispatch = useDispatch();
  return (
    <>
      {isQrCodeVisible && (
        <View pointerEvents="box-none" style={styles.layer}>
          <FloatingButton
            icon={addMenuImages.qrCode}
            label={strings.addMenu.digitalPass}
            onPress={() => dispatch(openDigitalPasses())}
            size={48}
            style={styles.qrCode}
            testID={TEST_ID.DASHBOARD.MEMBERSHIP_BARCODE}
          />
          <TabBarSpace />
        </View>
      )}
      <ButtonWithMenu isQrCodeVisible={isQrCodeVisible} visible={addButtonVisible} />
    </>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', justifyContent: 'flex-end' },
  qrCode: { marginBottom: system.isIOS ? 16 : 24, borderRadius: 25 },
});
