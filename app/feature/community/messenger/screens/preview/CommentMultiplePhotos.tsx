/*
 * Lets the user look through several photos, drop some and send the rest with one comment. The
 * remaining photos and the large picture are derived on each render from the props, the removed
 * photos and the selection, so they can't contradict each other. The strip of thumbnails changes
 * the two states, and posting sends what remains.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { CommentLayout } from '@/feature/community/messenger/screens/preview/CommentLayout';
import { ImageMiniPreview } from '@/feature/community/messenger/screens/preview/ImageMiniPreview';
import { ImagePreview } from '@/feature/community/messenger/screens/preview/ImagePreview';
import { useSendMedia } from '@/feature/community/messenger/screens/preview/useSendMedia';
import type { MediaData } from '@/feature/community/messenger/types';
import { ScrollView } from '@/ui/screen/ScrollView';

/** The preview of several photos, which will form a group. The user can remove all of them except the last one. */
export const CommentMultiplePhotos = ({ threadId, mediaData }: { threadId?: number; mediaData: MediaData[] }) => {
  const { sendPhotos } = useSendMedia(threadId);
  // Stores the removed photos instead of the remaining ones: the user may add photos for the same thread while this screen is
  // open.
  const [removed, setRemoved] = useState<MediaData[]>([]);
  const [selected, setSelected] = useState<MediaData>();
  // Compares by reference, so a removed photo stays hidden only while the parent passes the same
  // object for it.
  const photos = mediaData.filter((photo) => !removed.includes(photo));
  // Falls back to the first remaining photo at the start and after a removal. With A, B and C,
  // removing the selected B leaves A and C and shows A.
  const shown = photos.find((photo) => photo === selected) ?? photos[0];
  const remove = (photo: MediaData) => {
    // Needs a new array, because React skips the update if the same one is set again.
    setRemoved([...removed, photo]);
    setSelected(undefined);
  };
  // The strip disappears with the second last photo, and with it the only way to remove one, so
  // the list for sending doesn't become empty. A photo without a preview address gets no thumbnail
  // but is still sent. The labels count the remaining photos, so they shift after a removal.
  return (
    <CommentLayout
      onPost={(comment) => sendPhotos(photos, comment, mediaData.length)}
      subject="photo"
      threadId={threadId}
      title={strings.messenger.cmntDialogPhotoTitle}
    >
      {photos.length > 1 && (
        <View style={styles.strip}>
          <ScrollView
            bounces={false}
            contentContainerStyle={styles.photos}
            horizontal
            showsHorizontalScrollIndicator={false}
          >
            {photos.map(
              (photo, index) =>
                photo.previewUri && (
                  <ImageMiniPreview
                    key={photo.uri}
                    name={`${strings.messenger.photo.label} ${index + 1}`}
                    onDelete={() => remove(photo)}
                    onSelect={() => setSelected(photo)}
                    selected={photo === shown}
                    uri={photo.previewUri}
                  />
                ),
            )}
          </ScrollView>
        </View>
      )}
      {!!shown?.previewUri && <ImagePreview previewUri={shown.previewUri} />}
    </CommentLayout>
  );
};

/**
 * `flexGrow` lets the content fill the strip, so that a few photos are centered, while many still
 * scroll.
 */
const styles = StyleSheet.create({
  strip: { height: 60 },
  photos: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 16 },
});
