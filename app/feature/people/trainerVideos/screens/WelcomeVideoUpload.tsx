import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { TrainerVideoScreen } from '@/feature/people/trainerVideos/components/TrainerVideoScreen';
import { trainerVideoImages } from '@/feature/people/trainerVideos/images';
import { welcomeVideo } from '@/feature/people/trainerVideos/kinds';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.welcomeVideo;

const VideoExplain = () => (
  <View style={styles.explanation}>
    <Image source={trainerVideoImages.welcome} />
    <AnimatedLabel style={styles.title}>{texts.welcomeTitle}</AnimatedLabel>
    <AnimatedLabel style={styles.text}>{texts.description}</AnimatedLabel>
    <AnimatedLabel style={styles.text}>{texts.acceptFormat}</AnimatedLabel>
    <LinkButton
      onPress={() => externalLinks.openApp(appConstants.welcomeVideoCompressArticle)}
      text={texts.acceptFormatHintLink}
    />
  </View>
);

/** The screen for the video that welcomes the business's clients. */
export const WelcomeVideoUpload = () => (
  <TrainerVideoScreen
    buttonText={texts.addVideoButton}
    explanation={<VideoExplain />}
    mayPick
    phone={phone}
    title={texts.title}
    video={welcomeVideo}
  />
);

const phone = {
  imageSource: trainerVideoImages.welcomePhone,
  imageStyle: { width: 250, height: 480 },
  videoStyle: { top: 54, left: 13, width: 224, height: 394 },
};
const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  explanation: { alignItems: 'center', gap: 12 },
  title: { color: dark, fontSize: 24, textAlign: 'center' },
  text: { maxWidth: 400, color: gray3, fontSize: 16, lineHeight: 22, textAlign: 'center' },
});
