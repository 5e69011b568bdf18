import { Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { messengerImages } from '@/ui/video/images';

const { groupPM, mainPM } = strings.messenger;

/** Marks the main private thread with one or several users, because the same users may also have other threads together. */
export const MainPMSubtitle = ({ isGroupPmThread = false }: { isGroupPmThread?: boolean }) => {
  const { color } = useTheme().appBar.subTitle;
  return (
    <View style={styles.row}>
      <Image source={messengerImages.star} style={[styles.star, { tintColor: color }]} />
      <AnimatedLabel numberOfLines={1} style={[styles.text, { color }]}>
        {isGroupPmThread ? groupPM : mainPM}
      </AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  star: { width: 8, height: 8 },
  text: { flexShrink: 1, fontSize: 12 },
});
