import { TwilioVideoLocalView } from '@twilio/video-react-native-sdk';
import type { LocalVideoViewProps } from './types';

/**
 * The current user's own camera picture. It must be in front of the pictures of the others. By default, Android draws them in any
 * order.
 */
export const LocalVideoView = (props: LocalVideoViewProps) => (
  <TwilioVideoLocalView {...props} applyZOrder scaleType="fill" />
);
