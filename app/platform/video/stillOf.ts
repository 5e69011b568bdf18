import { ImageManipulator } from 'expo-image-manipulator';
import { createVideoPlayer } from 'expo-video';
import { savePhoto } from '@/platform/camera/keepPhoto';
import type { Photo } from '@/platform/camera/types';
import { addressOf } from '@/platform/files/files';

/** The first picture of a video, which is shown until the video plays. */
export const stillOf = async (uri: string): Promise<Photo> => {
  const player = createVideoPlayer(addressOf(uri));
  try {
    // Wait until the player has its file. Before that, an iPhone's player returns an empty list of pictures.
    await new Promise<void>((resolve) => player.addListener('sourceChange', () => resolve()));
    const [still] = await player.generateThumbnailsAsync(0);
    return await savePhoto(ImageManipulator.manipulate(still));
  } finally {
    player.release();
  }
};
