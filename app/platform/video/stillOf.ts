import { ImageManipulator } from 'expo-image-manipulator';
import { createVideoPlayer } from 'expo-video';
import { savePhoto } from '@/platform/camera/keepPhoto';
import type { Photo } from '@/platform/camera/types';

/** The first picture of a video, which stands for it until it plays. */
export const stillOf = async (uri: string): Promise<Photo> => {
  const player = createVideoPlayer(uri);
  try {
    const [still] = await player.generateThumbnailsAsync(0);
    return await savePhoto(await ImageManipulator.manipulate(still).renderAsync());
  } finally {
    player.release();
  }
};
