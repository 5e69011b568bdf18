/*
 * Shows a participant's track, whole for `fit` and cropped to fill the view for other scale types.
 */
import { TrackView } from './TrackView.web';
import type { TwilioVideoParticipantViewProps } from './types';

export const TwilioVideoParticipantView = ({
  trackIdentifier: { videoTrackSid },
  scaleType = 'fit',
  style,
}: TwilioVideoParticipantViewProps) => (
  <TrackView fit={scaleType === 'fit' ? 'contain' : 'cover'} id={videoTrackSid} style={style} />
);
