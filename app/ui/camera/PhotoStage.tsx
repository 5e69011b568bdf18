/*
 * Lays out the content above a row of three equally wide button cells. The hardware back button
 * takes the same path as "Cancel".
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { PureButton } from '@/ui/buttons/PureButton';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { EDGE } from '@/ui/screen/safeArea';

type Props = {
  children: ReactNode;
  onCancel: () => void;
  /** Without it there is no "Retake" button. */
  onRetake?: () => void;
  /**
   * The cropper starts its cropping here, so its result comes later than the press.
   */
  onPick: () => void;
};

/** Shows a photo on a black screen, with the buttons "Cancel", "Retake" and "Use". */
export const PhotoStage = ({ children, onCancel, onRetake, onPick }: Props) => {
  // The cell is drawn even without a handler, so "Cancel" and "Use" keep their places when
  // "Retake" is absent.
  const button = (text: string, onPress?: () => void) => (
    <View style={styles.cell}>
      {onPress && <PureButton onPress={onPress} text={text} textColor={white} textSize={20} />}
    </View>
  );
  const onBack = () => {
    onCancel();
    // As in React Native's `BackHandler`, true says that the press is dealt with.
    return true;
  };
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={onBack} />
      <SafeAreaView edges={[EDGE.TOP, EDGE.BOTTOM]} style={styles.area}>
        <View style={styles.photo}>{children}</View>
        <View style={styles.buttons}>
          {button('Cancel', onCancel)}
          {button('Retake', onRetake)}
          {button('Use', onPick)}
        </View>
      </SafeAreaView>
    </View>
  );
};

/**
 * The component may use these constants above their declaration, because it reads them only when
 * it renders.
 */
const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: black },
  area: { flex: 1 },
  photo: { flex: 1 },
  buttons: { flexDirection: 'row', height: 48, marginBottom: 12, paddingHorizontal: 20, paddingVertical: 8 },
  cell: { flex: 1, justifyContent: 'center' },
});
