import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { clientImages } from '@/feature/people/clients/images';
import type { ProgramListName } from '@/feature/training/programs/library/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const images = { shared: clientImages.sharedProgram, mine: clientImages.program };
const { title, description } = strings.clientFilter.noPrograms;

/** Shown when a list of programs is empty. */
export const NullProgram = ({ type }: { type: ProgramListName }) => (
  <View style={styles.box}>
    <Image source={images[type]} style={styles.image} />
    <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
    <AnimatedLabel style={styles.text}>{description}</AnimatedLabel>
  </View>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  image: { width: 40, height: 40, marginBottom: 12 },
  title: { color: dark, fontSize: 17, fontWeight: '500', textAlign: 'center' },
  text: { maxWidth: 280, marginTop: 6, color: gray3, fontSize: 15, lineHeight: 20, textAlign: 'center' },
});
