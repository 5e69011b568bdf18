import type { MediaData } from '@/feature/community/messenger/types';
import type { LocalFile, Photo } from '@/platform/camera/types';
import type { TakenPhoto } from '@/ui/camera/controls/types';

/* Photos and videos from the camera or the phone's library, in the format for sending them. */

export const photoMedia = ({ uri, path, width, height, filename }: Omit<TakenPhoto, 'mediaType'>): MediaData => ({
  fileType: 'image/jpeg',
  fileName: filename ?? `${Date.now()}.png`,
  uri,
  path,
  previewUri: uri,
  width,
  height,
});

/** The server doesn't accept videos without a thumbnail. */
export const videoMedia = ({ uri, path }: LocalFile, still: Photo): MediaData => {
  const name = String(Date.now());
  const { width, height } = still;
  return {
    fileType: 'video/mp4',
    fileName: `${name}.mp4`,
    uri,
    path,
    previewUri: still.uri,
    width,
    height,
    thumbnail: { uri: still.uri, fileName: `${name}.jpg`, fileType: 'image/jpeg', width, height },
  };
};
