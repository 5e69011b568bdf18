import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { AnimatedStyleBuilder } from '@/ui/dialogs/AnimatedBox';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { SlideUpModal } from '@/ui/pickers/SlideUpModal';
import { BreakPoint } from '@/ui/screen/screenSize';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import { DarkGround } from '@/ui/text/DarkGround';

export type PickerWrapperProps = {
  visible: boolean;
  onSave: () => void;
  onCancel: () => void;
  /** Called when the panel has slid out. */
  onClosed?: () => void;
  saveButtonText?: string;
  cancelButtonText?: string;
  /** In milliseconds. */
  durationIn?: number;
  durationOut?: number;
  children: ReactNode;
};

const { blackWithOpacity, dark, white } = colorTable.colors;

/**
 * Gives the panel the theme without the screen's changes. The screen may have changed colours to suit its own background, but
 * the panel has another one.
 */
const NOTHING = {};

/** Moves the panel up from 300 points further down, which is more than its height. */
const slideIn: AnimatedStyleBuilder = (value) => ({
  transform: [{ translateY: value.interpolate({ inputRange: [0, 1], outputRange: [300, 0] }) }],
});

/** The panel of pickers on iOS: a cancel and a save button, with the picker below them. */
export const PickerWrapper = ({
  visible,
  onSave,
  onCancel,
  onClosed,
  saveButtonText = 'Apply',
  cancelButtonText = 'Cancel',
  durationIn = 200,
  durationOut = 200,
  children,
}: PickerWrapperProps) => {
  const isDark = useIsDark();
  return (
    <SlideUpModal
      duration={visible ? durationIn : durationOut}
      maxWidth={BreakPoint.LG}
      onClose={onCancel}
      onClosed={onClosed}
      shadeStyle={styles.shade}
      styleBuilder={slideIn}
      visible={visible}
    >
      <View style={{ backgroundColor: isDark ? dark : white, paddingBottom: useSafeAreaInsets().bottom }}>
        <ThemeProvider overlayTheme={NOTHING}>
          <View style={styles.toolbar}>
            <LinkButton
              onPress={onCancel}
              testID={TEST_ID.PICKER.CANCEL}
              text={cancelButtonText}
              textStyle={styles.item}
            />
            <LinkButton
              onPress={onSave}
              testID={TEST_ID.PICKER.SAVE}
              text={saveButtonText}
              textStyle={[styles.item, styles.save]}
            />
          </View>
          <DarkGround value={isDark}>{children}</DarkGround>
        </ThemeProvider>
      </View>
    </SlideUpModal>
  );
};

const styles = StyleSheet.create({
  shade: { backgroundColor: blackWithOpacity },
  toolbar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 11 },
  item: { marginHorizontal: 4, fontSize: 17, lineHeight: 36, fontWeight: '400' },
  save: { fontWeight: '700' },
});
