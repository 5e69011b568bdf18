/*
 * Shows a dialog over a shaded screen, with a text that depends on whether the club lets guests
 * join. The parent owns the visibility: the dialog only reports a wish to close or to join through
 * its callbacks.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { appointmentReimagineImages } from '@/feature/schedule/appointments/images';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { Modal } from '@/ui/screen/Modal';
import { H4, Sp } from '@/ui/text/Typography';

/**
 * The join button calls only `handleJoinNow`, not `onClose`. The dialog therefore stays open until
 * the parent sets `isVisible` to false.
 */
type Props = { isVisible: boolean; onClose: () => void; handleJoinNow: () => void };

const { close, joinNow, paidErrorDescription, paidErrorForProspect } = strings.appt;
const closeID = getTestID(TEST_ID.APPOINTMENTS.CLOSE_BOOKED_POPUP);

/** Tells guests that only members can book this appointment type. Offers to join if the club allows it. */
export const XolDaysLeftModal = ({ isVisible, onClose, handleJoinNow }: Props) => {
  // If this is false, the heading and the join button are left out, and the description is worded
  // for that case.
  const canJoin = useAppSelector(User.isConvertProspectEnable);
  // `accessible={false}` keeps the shade from merging the dialog into one element for screen
  // readers, so they can reach the buttons inside.
  return (
    <Modal animationType="fade" onRequestClose={onClose} transparent visible={isVisible}>
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.shade} testID={closeID}>
        <View accessibilityViewIsModal role="dialog" style={styles.box}>
          <Touchable accessibilityLabel={close} onPress={onClose} style={styles.close} testID={closeID}>
            <Image source={appointmentReimagineImages.close} style={styles.icon} />
          </Touchable>
          {canJoin && (
            <H4 accessibilityRole="header" style={styles.text}>
              {paidErrorForProspect(false)}
            </H4>
          )}
          <Sp style={styles.text}>{paidErrorDescription(false, canJoin)}</Sp>
          {canJoin && <XolStyledButton buttonStyle={styles.button} onPress={handleJoinNow} text={joinNow} />}
        </View>
      </Pressable>
    </Modal>
  );
};

/**
 * Must stand above the styles, which read these colours as soon as the module loads.
 */
const { dark, modalBackground, white } = colorTable.colors;

/**
 * The box fills the width between the paddings of the shade, up to 400. A screen 360 wide gives
 * 360 - 2 * 24 = 312, and one 800 wide gives 400.
 */
const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: modalBackground },
  box: { width: '100%', maxWidth: 400, gap: 16, padding: 24, paddingTop: 16, borderRadius: 24, backgroundColor: white },
  close: { alignSelf: 'flex-end', padding: 4 },
  icon: { width: 20, height: 20, tintColor: dark },
  text: { textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: 8 },
});
