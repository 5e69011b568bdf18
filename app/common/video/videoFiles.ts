import { formatTime } from '@/common/dates/timeHelpers';
import type { VideoFile } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import { stillOf } from '@/platform/video/stillOf';

/** Pixels of the shorter side. */
const LEAST_SIDE = 480;
/** Seconds by which files are longer than what was recorded. */
const TOLERANCE = 1;

type Message = { title: string; text: string };
type Verdict = { supported: boolean; lowPixelVideo: boolean; message?: Message };

const { lowResolution, tooLong, unreadable } = strings.videoUpload;
const refuse = (message: Message): Verdict => ({ supported: false, lowPixelVideo: false, message });

/** Can a video be used that was picked? `maxDuration` is in seconds. */
export const checkVideoLimits = ({ width, height, duration }: VideoFile, maxDuration: number): Verdict => {
  if (!width || !height || !duration) return refuse(unreadable);
  if (duration > maxDuration + TOLERANCE) {
    return refuse({ title: tooLong.title, text: tooLong.text(formatTime(maxDuration, true)) });
  }
  const lowPixelVideo = Math.min(width, height) < LEAST_SIDE;
  return { supported: true, lowPixelVideo, message: lowPixelVideo ? lowResolution : undefined };
};

/** The video with its preview, which also knows the shape of one that was taken with the app. */
export const videoRNThumbnail = async (file: VideoFile): Promise<VideoFile> => {
  const { uri: previewUri, width, height } = await stillOf(file.uri);
  return { width, height, ...file, previewUri };
};
