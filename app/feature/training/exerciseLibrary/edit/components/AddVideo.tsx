import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { exerciseVideoImages } from '@/feature/training/exerciseLibrary/edit/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shown if an exercise has no video. */
export const AddVideo = ({ onAddVideo }: { onAddVideo: () => void }) => (
  <View style={styles.panel}>
    <Image resizeMode="contain" source={exerciseVideoImages.addVideo} style={styles.picture} />
    <AnimatedLabel style={styles.text}>{strings.manageExercise.addVideo}</AnimatedLabel>
    <LinkButton onPress={onAddVideo} text={strings.manageExercise.addVideoButton} textStyle={styles.link} />
  </View>
);

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  panel: {
    height: 208,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingHorizontal: 16,
    backgroundColor: white,
  },
  picture: { width: 112, height: 98 },
  text: { color: dark, fontSize: 15, textAlign: 'center' },
  link: { fontSize: 16, fontWeight: '500' },
});
