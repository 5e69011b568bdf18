import { Dimensions, useWindowDimensions } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { BreakPoint } from '@/ui/screen/screenSize';

/** The width that a row needs besides the picture: for the sender's photo and the margins. */
const BESIDE = 92;
const PORTRAIT_HEIGHT = 270;

/** Returns the size of a picture in a thread. All portrait pictures have the same height, and the others use the full width. */
export const getImageDimensions = (
  width?: number | null,
  height?: number | null,
  windowWidth = Dimensions.get('window').width,
) => {
  const room = Math.min(windowWidth, BreakPoint.LG) - BESIDE;
  if (!width || !height) return { width: room, height: room * 0.75 };
  if (height > width) return { width: Math.round((width * PORTRAIT_HEIGHT) / height), height: PORTRAIT_HEIGHT };
  return { width: room, height: Math.round((height * room) / width) };
};

/** Returns the size in which a thread shows a picture. `null` if the picture's own size isn't known. */
export const useImageDimensions = (attachmentId: AttachmentId) => {
  const { width } = useWindowDimensions();
  const image = useAppSelector(getAttachmentById(attachmentId))?.metaData?.image;
  return image ? getImageDimensions(image.width, image.height, width) : null;
};
