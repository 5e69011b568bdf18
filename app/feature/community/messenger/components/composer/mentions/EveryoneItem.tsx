import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { EVERYONE } from '@/feature/community/messenger/messengerHelpers';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { messengerImages } from '@/ui/video/images';

export const EveryoneItem = ({ onPress }: { onPress: (mentionName: string) => void }) => (
  <Touchable activeOpacity={0.5} onPress={() => onPress(EVERYONE)} style={styles.row}>
    <Image resizeMode="contain" source={messengerImages.everyone} style={styles.icon} />
    <View style={styles.texts}>
      <AnimatedLabel style={styles.title}>{strings.messenger.atEveryone}</AnimatedLabel>
      <AnimatedLabel style={styles.subtitle}>{strings.messenger.notifyAll}</AnimatedLabel>
    </View>
  </Touchable>
);

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, paddingVertical: 4, paddingHorizontal: 12 },
  icon: { width: 34, height: 34, marginHorizontal: 1 },
  texts: { flex: 1 },
  title: { fontSize: 18, color: dark },
  subtitle: { fontSize: 14, color: gray },
});
