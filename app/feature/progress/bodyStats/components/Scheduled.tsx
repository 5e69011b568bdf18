/*
 * Centres a picture, a title and a status, with a button below them that calls `onTrack`. It holds
 * no state. `DayEntryScreen` shows it in place of the values while an entry's status isn't
 * `tracked`.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  image?: ImageSourcePropType;
  title: string;
  onTrack: () => void;
  /**
   * The button's text. The default is a fixed word that doesn't come from `strings`.
   */
  trackText?: string;
  /**
   * Text to display under the title, not the entry's `status` that `DayEntryScreen` compares with
   * `tracked`.
   */
  status?: string;
  /** Shown between the picture and the title. */
  children?: ReactNode;
};

/** The content of a planned item that has no values yet, with a button to enter them. */
export const Scheduled = ({ image, title, onTrack, trackText = 'TRACK', status = 'Scheduled', children }: Props) => (
  <SafeAreaView edges={['bottom']} style={styles.screen}>
    <View style={styles.content}>
      {image && <Image source={image} />}
      {children}
      <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      <AnimatedLabel style={styles.status}>{status}</AnimatedLabel>
    </View>
    <View style={styles.bottom}>
      <TalkingHeadPosition padding={16} />
      <PrimaryButton buttonStyle={styles.button} onPress={onTrack} text={trackText} textStyle={styles.buttonText} />
    </View>
  </SafeAreaView>
);

const { dark, gray3, white } = colorTable.colors;

/**
 * `content` takes the height that `bottom` leaves over, which keeps the button at the lower edge,
 * above the safe area's inset.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 16 },
  title: { fontSize: 26, fontWeight: '500', textAlign: 'center', color: dark },
  status: { fontSize: 21, textAlign: 'center', color: gray3 },
  bottom: { padding: 16 },
  button: { height: 48 },
  buttonText: { fontSize: 17 },
});
