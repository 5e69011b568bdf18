import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PureButton } from '@/ui/buttons/PureButton';
import { EDGE } from '@/ui/screen/safeArea';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.photos.dialog;

type Props = { image: number; onPick: () => void; onTake: () => void; onSkip: () => void };

/** Shows a pose, with buttons to take its photo or to choose one. */
export const PosePage = ({ image, onPick, onTake, onSkip }: Props) => (
  <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.page}>
    <View style={styles.content}>
      <Image resizeMode="contain" source={image} style={styles.image} />
      <AnimatedLabel style={styles.text}>{texts.consistentPosition}</AnimatedLabel>
      <PureButton onPress={onSkip} style={styles.skip} text={texts.skip} textColor={gray3} textSize={16} />
    </View>
    <View style={styles.buttons}>
      <View style={styles.half}>
        <PureButton onPress={onPick} style={styles.button} text={texts.pickPhoto} textColor={lightBlue} textSize={18} />
      </View>
      <View style={styles.divider} />
      <View style={styles.half}>
        <PureButton
          onPress={onTake}
          style={styles.button}
          text={texts.takeNow}
          textColor={lightBlue}
          textSize={18}
          textWeight="bold"
        />
      </View>
    </View>
  </SafeAreaView>
);

const { divider, gray3, lightBlue } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  image: { flexShrink: 1, width: '100%', height: 560 },
  text: { maxWidth: 400, marginTop: 16, fontSize: 16, textAlign: 'center', color: gray3 },
  skip: { paddingVertical: 14 },
  buttons: { flexDirection: 'row', alignItems: 'center', height: 64, borderTopWidth: 1, borderTopColor: divider },
  half: { flex: 1 },
  button: { paddingVertical: 18 },
  divider: { width: 1, height: 32, backgroundColor: divider },
});
