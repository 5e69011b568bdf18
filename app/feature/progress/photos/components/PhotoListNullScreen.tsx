import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { photoListImages } from '@/feature/progress/photos/images';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { addPhotos, emptyText, emptyTitle } = strings.photos;

/** Shown if the user has no photos yet, with a button to take some. */
export const PhotoListNullScreen = ({ sex, onPress }: { sex?: string; onPress: () => void }) => (
  <ScrollView contentContainerStyle={styles.content} style={styles.screen}>
    <Image
      resizeMode="contain"
      source={sex === 'male' ? photoListImages.nullMale : photoListImages.nullFemale}
      style={styles.picture}
    />
    <AnimatedLabel style={styles.title}>{emptyTitle}</AnimatedLabel>
    <AnimatedLabel style={styles.text}>{emptyText}</AnimatedLabel>
    <PrimaryButton buttonStyle={styles.button} onPress={onPress} text={addPhotos} />
  </ScrollView>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 40 },
  picture: { width: '100%', height: 256 },
  title: { marginTop: 16, fontSize: 24, textAlign: 'center', color: dark },
  text: { maxWidth: 480, marginTop: 12, fontSize: 18, textAlign: 'center', color: gray3 },
  button: { width: 254, height: 52, marginVertical: 32, borderRadius: 26 },
});
