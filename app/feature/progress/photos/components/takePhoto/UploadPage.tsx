import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { cancelPhotoUpload } from '@/feature/progress/photos/actions';
import { uploadImage } from '@/feature/progress/photos/images';
import type { PhotoUpload } from '@/feature/progress/photos/types';
import { PureButton } from '@/ui/buttons/PureButton';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Progress } from '@/ui/slider/Progress';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { UploadProgress } from '@/ui/video/status/UploadProgress';

const { lightBlue, dark, gray3 } = colorTable.colors;

/** The progress of an upload. After a failure the user can retry or cancel. */
export const UploadPage = ({ upload }: { upload: PhotoUpload }) => {
  const { userID, date, progress, text, message, retryAction } = upload;
  const dispatch = useDispatch();
  const theme = useTheme();
  const giveUp = () => dispatch(cancelPhotoUpload(userID, date));
  const drawCancel = (onPress: () => void) => (
    <PureButton
      onPress={onPress}
      style={styles.cancel}
      text={strings.dialogs.cancel}
      textColor={lightBlue}
      textSize={16}
    />
  );
  if (retryAction) {
    return (
      <UploadProgress message={message} onRetry={() => dispatch(retryAction)} title={text}>
        {drawCancel(() => showDiscardAlert(giveUp, strings.photos.uploadDiscardMessage))}
      </UploadProgress>
    );
  }
  return (
    <View style={styles.page}>
      <Image source={uploadImage} />
      <AnimatedLabel style={styles.title}>{strings.photos.uploadTitle}</AnimatedLabel>
      <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
      <Progress progress={progress / 100} theme={theme} width={240} />
      {drawCancel(giveUp)}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  title: { marginTop: 16, fontSize: 20, fontWeight: '600', color: dark },
  text: { height: 24, marginBottom: 12, fontSize: 16, color: gray3 },
  cancel: { padding: 16 },
});
