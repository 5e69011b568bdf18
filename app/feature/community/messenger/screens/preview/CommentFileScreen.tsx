import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { CommentFile, CommentPhoto, CommentVideo } from '@/feature/community/messenger/screens/preview/CommentMedia';
import { CommentMultiplePhotos } from '@/feature/community/messenger/screens/preview/CommentMultiplePhotos';
import { CommentWod } from '@/feature/community/messenger/screens/preview/CommentWod';
import type { MediaData } from '@/feature/community/messenger/types';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

/** The server can only create thumbnails for these two types. Other pictures are sent as files. */
const isPhoto = ({ fileType }: MediaData) => fileType === 'image/jpeg' || fileType === 'image/png';

const Preview = ({ threadId, mediaData, multipleMediaData }: ScreenProps<'CommentFileScreen'>['route']['params']) => {
  if (multipleMediaData?.length && multipleMediaData.every(isPhoto)) {
    return <CommentMultiplePhotos mediaData={multipleMediaData} threadId={threadId} />;
  }
  if (!mediaData) return null;
  if (!('uri' in mediaData)) return <CommentWod threadId={threadId} workoutId={mediaData.workoutId} />;
  if (mediaData.fileType === 'video/mp4') return <CommentVideo mediaData={mediaData} threadId={threadId} />;
  const Comment = isPhoto(mediaData) ? CommentPhoto : CommentFile;
  return <Comment mediaData={mediaData} threadId={threadId} />;
};

/** Shows a selected file or a new photo or video, so that the user can add a text before sending it. */
export const CommentFileScreen = ({ route: { params } }: ScreenProps<'CommentFileScreen'>) => (
  <FeatureFlagAccessibility>
    <View style={styles.screen}>
      <Preview {...params} />
      <HideTalkingHead />
    </View>
  </FeatureFlagAccessibility>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
