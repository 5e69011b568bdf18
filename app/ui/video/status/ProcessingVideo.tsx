import { Image, StyleSheet } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Lottie } from '@/platform/lottie/Lottie';
import { InfoBlock, type InfoBlockProps } from '@/ui/nullScreen/InfoBlock';
import { processingVideoImages, videoStatusAnimations } from '@/ui/video/status/images';

const Type = {
  Processing: 'processing',
  Uploading: 'uploading',
  FailedToUpload: 'failed',
} as const;

type Props = { type?: (typeof Type)[keyof typeof Type]; onRetry?: () => void };

/** Replaces a video while it is being uploaded, or while the server is processing it. */
export const ProcessingVideo = ({ type = Type.Processing, onRetry }: Props) => {
  const { title, description, button } = strings.processingVideo[type];
  const texts: InfoBlockProps = { title, text: description, titleStyles: styles.title };
  return (
    <InfoBlock {...(onRetry ? { ...texts, action: onRetry, actionText: button } : texts)}>
      {type === Type.Uploading || type === Type.FailedToUpload ? (
        <Image resizeMode="contain" source={processingVideoImages[type]} style={styles.picture} />
      ) : (
        <Lottie size={120} source={videoStatusAnimations[type]} />
      )}
    </InfoBlock>
  );
};
ProcessingVideo.Type = Type;

const styles = StyleSheet.create({
  title: { fontSize: 22, fontWeight: 'bold' },
  picture: { width: 88, height: 88, marginBottom: 32 },
});
