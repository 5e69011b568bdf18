import { TwilioVideoLocalView } from '@twilio/video-react-native-sdk';
import type { LocalVideoViewProps } from './types';

/**
 * The current user's own camera picture. It must be above the pictures of the others, and Android would otherwise draw them in
 * any order.
 */
export const LocalVideoView = (props: LocalVideoViewProps) => (
  <TwilioVideoLocalView {...props} applyZOrder scaleType="fill" />
);
