import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { navbarImages } from '@/ui/navbar/images';
import { AlertLabel } from '@/ui/text/AlertLabel';

/** Shown if a video can't be played. */
export const ErrorScreen = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.screen}>
    <AlertLabel style={styles.text}>{strings.videoWorkout.notStreamed}</AlertLabel>
    <SafeAreaView edges={['top', 'left']} style={styles.corner}>
      <ImageButton
        accessibilityLabel="Back"
        hitSlop={16}
        icon={navbarImages.backArrow}
        onPress={onPress}
        style={styles.back}
      />
    </SafeAreaView>
  </View>
);

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: dark },
  text: { paddingHorizontal: 24, fontSize: 20, textAlign: 'center', color: white },
  corner: { position: 'absolute', top: 20, left: 20 },
  back: { tintColor: white },
});
