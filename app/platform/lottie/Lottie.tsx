import LottieView from 'lottie-react-native';
import type { LottieProps } from './types';

/** A vector animation, which plays over and over. */
export const Lottie = ({ source, size }: LottieProps) => (
  <LottieView autoPlay loop source={source as never} style={{ width: size, height: size }} />
);
