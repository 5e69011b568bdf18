import { Dimensions, useWindowDimensions } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { BreakPoint } from '@/ui/screen/screenSize';

/** What the sender's picture and the margins take of a row. */
const BESIDE = 92;
const PORTRAIT_HEIGHT = 270;

/** The size at which a thread shows a picture: upright ones are all as high, the others as wide as there is room. */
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

/** Nothing for what came without its size. */
export const useImageDimensions = (attachmentId: AttachmentId) => {
  const { width } = useWindowDimensions();
  const image = useAppSelector(getAttachmentById(attachmentId))?.metaData?.image;
  return image ? getImageDimensions(image.width, image.height, width) : null;
};
