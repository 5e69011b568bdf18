import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PureButton } from '@/ui/buttons/PureButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { uploadProgressImages } from '@/ui/video/status/images';

type Props = {
  imageSource?: ImageSourcePropType;
  title?: string;
  message?: string;
  onRetry?: (() => void) | null;
  /** Shown below the retry button. */
  children?: ReactNode;
};

/** The page for an upload that has failed. */
export const UploadProgress = ({
  imageSource = uploadProgressImages.uploadError,
  title = strings.upload.errorUpload,
  message = strings.upload.errorMessage,
  onRetry,
  children,
}: Props) => (
  <View style={styles.page}>
    <Image source={imageSource} style={styles.picture} />
    <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
    <AnimatedLabel style={styles.message}>{message}</AnimatedLabel>
    <View style={styles.actions}>
      {onRetry && (
        <PureButton
          onPress={onRetry}
          style={styles.retry}
          text={strings.upload.retry}
          textColor={lightBlue}
          textSize={16}
        />
      )}
      {children}
    </View>
  </View>
);

const { black, gray, lightBlue, white } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16, backgroundColor: white },
  picture: { marginBottom: 16 },
  title: { color: black, fontSize: 16, textAlign: 'center' },
  message: { marginTop: 4, color: gray, fontSize: 14, textAlign: 'center' },
  actions: { alignItems: 'center' },
  retry: { marginTop: 48 },
});
