import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.photos.dialog;
const advice = [
  { title: texts.clothes, text: texts.clothesText },
  { title: texts.backdrop, text: texts.backdropText },
  { title: texts.poseNaturally, text: texts.poseNaturallyText },
];

type Props = { onStart: () => void; onStartForGood: () => void };

/** Advice for photos that can be compared later. */
export const Instructions = ({ onStart, onStartForGood }: Props) => (
  <Foot style={styles.page}>
    <ScrollView contentContainerStyle={styles.content}>
      <AnimatedLabel style={styles.headline}>{texts.forBestPhotos}</AnimatedLabel>
      {advice.map(({ title, text }, index) => (
        <View key={title} style={styles.advice}>
          <View style={styles.disc}>
            <AnimatedLabel style={styles.number}>{index + 1}</AnimatedLabel>
          </View>
          <View style={styles.words}>
            <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
            <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
          </View>
        </View>
      ))}
      <AnimatedLabel style={styles.text}>{texts.generalText}</AnimatedLabel>
      <AnimatedLabel style={styles.notice}>{texts.notice}</AnimatedLabel>
    </ScrollView>
    <View style={styles.buttons}>
      <PrimaryButton buttonStyle={styles.start} onPress={onStart} text={texts.startText} />
      <PureButton
        onPress={onStartForGood}
        style={styles.startForGood}
        text={texts.dontShowThisAgain}
        textColor={colorTable.colors.lightBlue}
        textSize={16}
      />
    </View>
  </Foot>
);

const { dark, gray3, lightBlue, lightBlue5 } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 560 },
  content: { flexGrow: 1, justifyContent: 'center', gap: 20, padding: 24 },
  headline: { fontSize: 24, fontWeight: '600', textAlign: 'center', color: dark },
  advice: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  disc: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: lightBlue5,
  },
  number: { fontSize: 18, fontWeight: '700', color: lightBlue },
  words: { flex: 1 },
  title: { fontSize: 18, fontWeight: '600', color: dark },
  text: { fontSize: 16, color: gray3 },
  notice: { fontSize: 14, color: gray3 },
  buttons: { gap: 4, paddingHorizontal: 24, paddingBottom: 16 },
  start: { height: 48 },
  startForGood: { paddingVertical: 12 },
});
