import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { TrainerVideoScreen } from '@/feature/people/trainerVideos/components/TrainerVideoScreen';
import { trainerVideoImages } from '@/feature/people/trainerVideos/images';
import { profileVideo } from '@/feature/people/trainerVideos/kinds';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { title, titles, descriptions, content } = strings.profileVideo;

const VideoExplain = () => (
  <View style={styles.explanation}>
    <Image source={trainerVideoImages.profile} style={styles.picture} />
    {titles.map((text) => (
      <AnimatedLabel key={text} style={styles.title}>
        {text}
      </AnimatedLabel>
    ))}
    {[...descriptions, content].map((text) => (
      <AnimatedLabel key={text} style={styles.text}>
        {text}
      </AnimatedLabel>
    ))}
  </View>
);

/** The screen for the video on a trainer's profile. */
export const ProfileVideoUpload = () => (
  <TrainerVideoScreen explanation={<VideoExplain />} phone={phone} title={title} video={profileVideo} />
);

const phone = {
  imageSource: trainerVideoImages.profilePhone,
  imageStyle: { width: 320, height: 428 },
  videoStyle: { top: 200, left: 3, width: 314, height: 162 },
};
const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  explanation: { alignSelf: 'center', maxWidth: 440, gap: 8 },
  picture: { alignSelf: 'center' },
  title: { color: dark, fontSize: 22, textAlign: 'center' },
  text: { marginTop: 4, color: gray3, fontSize: 16, lineHeight: 22 },
});
