import { ImageManipulator } from 'expo-image-manipulator';
import { savePhoto } from '@/platform/camera/keepPhoto';
import type { Photo } from '@/platform/camera/types';
import { files } from '@/platform/files/files';

const open = async (uri: string) => {
  const video = document.createElement('video');
  video.muted = true;
  video.src = uri.startsWith('file:') ? await files.uri(uri) : uri;
  await new Promise((resolve, reject) => {
    // The first picture may not be drawn yet when this event arrives. So seek once, because after a seek it is drawn.
    video.onloadeddata = () => {
      video.currentTime = 0;
    };
    video.onseeked = resolve;
    video.onerror = () => reject(new Error(`${uri} is no video`));
  });
  return video;
};

/** The first picture of a video, which is shown until the video plays. */
export const stillOf = async (uri: string): Promise<Photo> => {
  const video = await open(uri);
  const canvas = document.createElement('canvas');
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  return savePhoto(ImageManipulator.manipulate(canvas.toDataURL()));
};
