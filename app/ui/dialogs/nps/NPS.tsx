/*
 * Listens for the request to show the rating dialog and opens a window with the card. The
 * component has to be mounted for a request to have an effect. The back action, the close button
 * and a sent rating lead to the same `close`.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { NPSEmitAction, observe } from '@/core/sessionCount/npsEmitter';
import { NPSCard } from '@/ui/dialogs/nps/NPSCard';
import { Modal } from '@/ui/screen/Modal';

/** Shows the rating dialog above all screens when the app asks for it. */
export const NPS = () => {
  const [isVisible, setVisible] = useState(false);
  const close = () => setVisible(false);

  useEffect(
    () =>
      observe(NPSEmitAction.show, () => {
        // Closes the keyboard first, so that it doesn't take up space beside the dialog.
        Keyboard.dismiss();
        setVisible(true);
      }),
    [],
  );

  return (
    <Modal animationType="fade" onRequestClose={close} transparent visible={isVisible}>
      <View style={styles.layer}>
        <NPSCard closeNPS={close} />
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 15,
    backgroundColor: colorTable.colors.blackWithOpacity,
  },
});
