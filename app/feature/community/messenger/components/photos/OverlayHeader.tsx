import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { strings } from '@/core/strings/strings';
import { downloadMessengerImage } from '@/feature/community/messenger/actions/media';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { navbarImages } from '@/ui/navbar/images';
import { messengerImages } from '@/ui/video/images';

type Props = { attachmentId: AttachmentId; onClose: () => void };

const { PERMISSION_LIST, request } = devicePermissions;

/** The buttons above a photo that fills the screen. */
export const OverlayHeader = ({ attachmentId, onClose }: Props) => {
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  const save = () => request(PERMISSION_LIST.WRITE_GALLERY, () => dispatch(downloadMessengerImage(attachmentId)));
  return (
    <View style={[styles.row, { paddingTop: top + 16 }]}>
      <Touchable accessibilityLabel={strings.dialogs.close} hitSlop={12} onPress={onClose}>
        <Image source={navbarImages.close} style={styles.icon} />
      </Touchable>
      <Touchable
        accessibilityLabel={strings.messenger.photo.save}
        activeOpacity={0.5}
        hitSlop={12}
        onPress={save}
        testID={getTestID(TEST_ID.NAV_BAR.DOWNLOAD)}
      >
        <Image source={messengerImages.download} style={styles.icon} />
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: 16,
  },
  icon: { width: 24, height: 24, tintColor: colorTable.colors.white },
});
