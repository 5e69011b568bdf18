import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { formatBytes } from '@/core/files/fileTypes';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelDownloadVideo } from '@/feature/community/messenger/actions/media';
import { getAttachmentDownload } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId, Download } from '@/feature/community/messenger/types';
import { alert } from '@/platform/alert/alert';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { OverlayWrap } from '@/ui/dialogs/overlay/OverlayWrap';
import { Progress } from '@/ui/slider/Progress';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { abortMessage, abortTitle, of, quit } = strings.messenger.download;

const DownloadProgress = ({ progress, received = 0, total = 0 }: Download) => {
  const { width } = useWindowDimensions();
  return (
    <>
      <Progress progress={progress} theme={useTheme()} width={width * 0.7} />
      <AnimatedLabel style={styles.size}>{`${formatBytes(received)} ${of} ${formatBytes(total)}`}</AnimatedLabel>
    </>
  );
};

const OverlayWithProgress = OverlayWrap(({ download, onClose }: { download: Download; onClose: () => void }) => {
  const { barColor } = useTheme().progressBar;
  // At first the size of the file isn't known. At the end, the system still has to add the file to the library. In both cases
  // there is no progress to show.
  const isMeasured = download.total !== undefined && download.progress < 1;
  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.close}>
        <ImageButton
          accessibilityLabel={strings.dialogs.close}
          hitSlop={16}
          icon={buttonIcons.closeWithoutCircle}
          onPress={onClose}
          style={styles.icon}
        />
      </View>
      <View style={styles.centre}>
        {isMeasured ? <DownloadProgress {...download} /> : <ActivityIndicator color={barColor} size="large" />}
      </View>
    </SafeAreaView>
  );
});

/** Covers the screen while a video is being saved on the device. */
export const DownloadOverlay = ({ attachmentId }: { attachmentId: AttachmentId }) => {
  const dispatch = useDispatch();
  const download = useAppSelector(getAttachmentDownload(attachmentId));
  const isFocused = useIsFocused();
  // Several open screens may show the same thread. Only the one in front shows the download.
  if (!download || !isFocused) return null;
  const askToAbort = () =>
    alert.show({
      title: abortTitle,
      message: abortMessage,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: quit, style: 'destructive', onPress: () => dispatch(cancelDownloadVideo(attachmentId)) },
      ],
      cancelable: false,
    });
  // Opens without an animation, because a short video may be saved before the animation ends, and iPhones can't close a window
  // that is still opening.
  return <OverlayWithProgress animationType="none" download={download} onClose={askToAbort} />;
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, paddingVertical: 4 },
  close: { alignItems: 'flex-start', padding: 16 },
  icon: { width: 24, height: 24, tintColor: white },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  size: { marginTop: 12, fontSize: 15, color: white },
});
