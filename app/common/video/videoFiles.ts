import { formatTime } from '@/common/dates/timeHelpers';
import type { VideoFile } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import { stillOf } from '@/platform/video/stillOf';

/** The minimum length of the shorter side, in pixels. */
const LEAST_SIDE = 480;
/** Seconds by which a video may be longer than allowed, because a file can be slightly longer than the recording. */
const TOLERANCE = 1;

type Message = { title: string; text: string };
type Verdict = { supported: boolean; lowPixelVideo: boolean; message?: Message };

const { lowResolution, tooLong, unreadable } = strings.videoUpload;
const refuse = (message: Message): Verdict => ({ supported: false, lowPixelVideo: false, message });

/** Checks whether a selected video can be used. `maxDuration` is in seconds. */
export const checkVideoLimits = ({ width, height, duration }: VideoFile, maxDuration: number): Verdict => {
  if (!width || !height || !duration) return refuse(unreadable);
  if (duration > maxDuration + TOLERANCE) {
    return refuse({ title: tooLong.title, text: tooLong.text(formatTime(maxDuration, true)) });
  }
  const lowPixelVideo = Math.min(width, height) < LEAST_SIDE;
  return { supported: true, lowPixelVideo, message: lowPixelVideo ? lowResolution : undefined };
};

/** Adds a preview image to the video. Also adds the width and height, which a video recorded in the app doesn't have yet. */
export const videoRNThumbnail = async (file: VideoFile): Promise<VideoFile> => {
  const { uri: previewUri, width, height } = await stillOf(file.uri);
  return { width, height, ...file, previewUri };
};
