import { Portal } from '@gorhom/portal';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { YouTubePlayer } from '@/platform/video/YouTubePlayer';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { useTurningScreen } from '@/ui/video/playback';

type Props = { videoId: string; onClose: () => void };

/** A YouTube video over the whole window. */
export const AndroidVideoContainer = ({ videoId, onClose }: Props) => {
  useTurningScreen();
  const goBack = () => {
    onClose();
    return true;
  };
  return (
    <Portal>
      <BackHardwareHandler onBack={goBack} />
      <SafeAreaView style={styles.window}>
        <View style={styles.stage}>
          <YouTubePlayer isPaused={false} videoId={videoId} />
          <View style={styles.close}>
            <ImageButton
              accessibilityLabel="Close"
              hitSlop={16}
              icon={buttonIcons.closeWithoutCircle}
              onPress={onClose}
              style={styles.icon}
            />
          </View>
        </View>
      </SafeAreaView>
    </Portal>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, backgroundColor: black },
  stage: { flex: 1 },
  close: { position: 'absolute', top: 16, left: 16 },
  icon: { width: 24, height: 24, tintColor: white },
});
