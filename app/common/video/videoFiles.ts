import { formatTime } from '@/common/dates/timeHelpers';
import type { VideoFile } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import { stillOf } from '@/platform/video/stillOf';
import { mediaCompression } from '@/platform/videoCompression/mediaCompression';
import type { VideoInfo } from '@/platform/videoCompression/types';

/** Pixels of the shorter side. */
const LEAST_SIDE = 480;
/** Seconds by which files are longer than what was recorded. */
const TOLERANCE = 1;

const measure = async (file: VideoFile): Promise<VideoInfo> => {
  const { width, height, duration } = file;
  return width && height && duration ? { width, height, duration } : mediaCompression.getVideoInfo(file);
};

type Message = { title: string; text: string };
type Verdict = { supported: boolean; lowPixelVideo: boolean; message?: Message };

const { lowResolution, tooLong, unreadable } = strings.videoUpload;
const refuse = (message: Message): Verdict => ({ supported: false, lowPixelVideo: false, message });

/** Can a video be used that was picked? `maxDuration` is in seconds. */
export const checkVideoLimits = async (file: VideoFile, maxDuration: number): Promise<Verdict> => {
  try {
    const { width, height, duration } = await measure(file);
    if (duration > maxDuration + TOLERANCE) {
      return refuse({ title: tooLong.title, text: tooLong.text(formatTime(maxDuration, true)) });
    }
    const lowPixelVideo = Math.min(width, height) < LEAST_SIDE;
    return { supported: true, lowPixelVideo, message: lowPixelVideo ? lowResolution : undefined };
  } catch {
    return refuse(unreadable);
  }
};

/** The video with its preview. */
export const videoRNThumbnail = async (file: VideoFile): Promise<VideoFile> => ({
  ...file,
  previewUri: (await stillOf(file.uri)).uri,
});
