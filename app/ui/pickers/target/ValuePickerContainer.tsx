import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { PureButton } from '@/ui/buttons/PureButton';
import { AnimatedBox, fade } from '@/ui/dialogs/AnimatedBox';
import { useWritten } from '@/ui/inputs/keyboard/useWritten';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { navbarImages } from '@/ui/navbar/images';
import { Modal } from '@/ui/screen/Modal';

type Props = {
  visible: boolean;
  /** Also for the phone's back button. */
  onClose: () => void;
  /** Closing leads one step back, not out. */
  showBack?: boolean;
  /** Without it there is nothing to apply yet, and no button for it. */
  onApply?: () => void;
  applyText?: string;
  children: ReactNode;
};

/** Darkens the whole screen for a picker. Its owner takes `visible` back. */
export const ValuePickerContainer = ({
  visible,
  onClose,
  showBack = false,
  onApply,
  applyText = strings.trackerStrings.saveButton,
  children,
}: Props) => {
  const apply = useWritten(onApply);
  // The window stays until everything in it has faded.
  const [isShown, setShown] = useState(visible);
  if (visible && !isShown) setShown(true);
  return (
    <Modal
      animationType="none"
      onRequestClose={onClose}
      // It may have waited for another window, and not be wanted any more.
      onShow={() => setShown(visible)}
      transparent
      visible={isShown}
    >
      <AnimatedBox callback={setShown} duration={200} style={styles.frame} styleBuilder={fade} visible={visible}>
        <SafeAreaView edges={['top', 'bottom']} style={styles.page}>
          <View style={styles.header}>
            <ImageButton
              accessibilityLabel={showBack ? strings.addMenu.back : strings.dialogs.close}
              hitSlop={12}
              icon={showBack ? navbarImages.backArrow : buttonIcons.closeWithoutCircle}
              onPress={onClose}
              style={styles.close}
              testID={TEST_ID.VALUE_PICKER.CLOSE}
            />
            {onApply && (
              <PureButton
                onPress={apply}
                testID={TEST_ID.VALUE_PICKER.APPLY}
                text={applyText}
                textSize={17}
                textWeight="bold"
              />
            )}
          </View>
          <ScrollView
            automaticallyAdjustKeyboardInsets
            contentContainerStyle={styles.content}
            keyboardShouldPersistTaps="handled"
          >
            {children}
          </ScrollView>
        </SafeAreaView>
      </AnimatedBox>
    </Modal>
  );
};

const { black1, white } = colorTable.colors;

const styles = StyleSheet.create({
  frame: { position: 'absolute', inset: 0, backgroundColor: black1 },
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 60,
    paddingHorizontal: 16,
  },
  close: { width: 24, height: 24, tintColor: white },
  content: { flexGrow: 1 },
});
