import { Dimensions, PixelRatio } from 'react-native';

/** Selects the size of a video that fits the screen. */
export const getUriByDeviceDimension = ({ hd, sd }: { hd: string; sd: string }) => {
  const { width, height } = Dimensions.get('screen');
  return PixelRatio.getPixelSizeForLayoutSize(Math.min(width, height)) >= 1080 ? hd : sd;
};
