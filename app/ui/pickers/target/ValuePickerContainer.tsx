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
  /** Called by the close button and by the platform's back button. */
  onClose: () => void;
  /** Shows a back arrow instead of a cross, because closing returns to the previous step. */
  showBack?: boolean;
  /** Without it there is no button to apply, because nothing is selected yet. */
  onApply?: () => void;
  applyText?: string;
  children: ReactNode;
};

/** A dark page over the whole screen, for a picker. The parent closes it by setting `visible` to false. */
export const ValuePickerContainer = ({
  visible,
  onClose,
  showBack = false,
  onApply,
  applyText = strings.trackerStrings.saveButton,
  children,
}: Props) => {
  const apply = useWritten(onApply);
  // The window stays open until its content has faded out.
  const [isShown, setShown] = useState(visible);
  if (visible && !isShown) setShown(true);
  return (
    <Modal
      animationType="none"
      onRequestClose={onClose}
      // The window may have waited for another one to close. If `visible` has become false meanwhile, close this window again.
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
