import { Dimensions, PixelRatio } from 'react-native';

/** Of a video in two sizes, the one that this screen can show. */
export const getUriByDeviceDimension = ({ hd, sd }: { hd: string; sd: string }) => {
  const { width, height } = Dimensions.get('screen');
  return PixelRatio.getPixelSizeForLayoutSize(Math.min(width, height)) >= 1080 ? hd : sd;
};
