import { from, map } from 'rxjs';
import type { VideoFile } from '@/common/video/types';
import { mediaCompression } from '@/platform/videoCompression/mediaCompression';

/** Pixels. */
export const attachVideoSize = async (file: VideoFile) => {
  const { width, height } = await mediaCompression.getVideoInfo(file);
  return { width, height };
};

/** Makes a video small enough for those who watch it on the road. */
const compressVideoToMediumQuality = ({ path, uri }: VideoFile) =>
  from(mediaCompression.compressFileToMediumQuality({ path, uri }, {})).pipe(map((data) => ({ data })));

/** What is done with a video before it is sent. */
export const VideoRecording = { attachVideoSize, compressVideoToMediumQuality };

declare module '@/core/store/state' {
  interface Services {
    VideoRecording: typeof VideoRecording;
  }
}
