import { TwilioVideoLocalView } from '@twilio/video-react-native-sdk';
import type { LocalVideoViewProps } from './types';

/** It lies over the others' pictures, which Android would else draw in any order. */
export const LocalVideoView = (props: LocalVideoViewProps) => (
  <TwilioVideoLocalView {...props} applyZOrder scaleType="fill" />
);
