import { Image, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { liveFeedImages } from '@/feature/training/liveFeed/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; isDuringVideo?: boolean; textStyle?: StyleProp<TextStyle> };

/** Shown if nobody has started the workout yet. */
export const NullText = ({ text, isDuringVideo = false, textStyle }: Props) => (
  <View style={styles.row}>
    {!useAppSelector(User.isTrainer) && <Image source={liveFeedImages.first} style={styles.first} />}
    <AnimatedLabel style={[styles.text, isDuringVideo && styles.duringVideo, textStyle]}>{text}</AnimatedLabel>
  </View>
);

const { blue2, dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  first: { width: 23, height: 23, tintColor: blue2 },
  text: { flexShrink: 1, fontSize: 15, color: dark },
  duringVideo: { color: white },
});
