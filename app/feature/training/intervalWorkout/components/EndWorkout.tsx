import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImagePlaceHolder } from '@/feature/training/intervalWorkout/components/ImagePlaceHolder';
import { intervalImages } from '@/feature/training/intervalWorkout/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The card at the end of an interval workout. */
export const EndWorkout = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.card, style]}>
    <View style={styles.picture}>
      <ImagePlaceHolder icon={intervalImages.end} iconName="end" />
    </View>
    <View style={styles.text}>
      <AnimatedLabel adjustsFontSizeToFit allowFontScaling={false} numberOfLines={1} style={styles.name}>
        {strings.workoutInterval.workoutEndName}
      </AnimatedLabel>
    </View>
  </View>
);

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: white },
  picture: { height: '67%' },
  text: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  name: { fontSize: 34, fontWeight: '700', textAlign: 'center', color: dark },
});
