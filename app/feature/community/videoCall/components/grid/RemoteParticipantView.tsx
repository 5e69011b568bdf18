import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { ParticipantAudioStatus } from '@/feature/community/videoCall/components/grid/ParticipantAudioStatus';
import { getProfileIconUrlFromAppointment } from '@/feature/community/videoCall/components/grid/people';
import { useVideoCallAppointment, useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { TwilioVideoParticipantView } from '@/platform/videoRoom/TwilioVideoParticipantView';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';

type Props = { sid: string; trackSid?: string; enableVideo?: boolean; style?: StyleProp<ViewStyle> };

/** Shows the video of another participant, or their photo if the camera is off. */
export const RemoteParticipantView = ({ sid, trackSid, enableVideo = true, style }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { remoteParticipants } = useVideoRoom();
  const appointment = useVideoCallAppointment();
  const profileIconUrl = getProfileIconUrlFromAppointment(appointment, remoteParticipants[sid]?.identity);
  const backgroundColor = allowTotalRedesign ? colors.neutral[500] : colorTable.colors.dark;
  return (
    <View style={[styles.tile, style]}>
      {enableVideo && trackSid ? (
        <View style={[styles.picture, { backgroundColor }]}>
          <TwilioVideoParticipantView
            key={sid}
            scaleType="fit"
            style={StyleSheet.absoluteFill}
            trackIdentifier={{ participantSid: sid, videoTrackSid: trackSid }}
          />
        </View>
      ) : (
        <ProfilePicture profileIconUrl={profileIconUrl} size={ProfilePicture.Size.Large} />
      )}
      <ParticipantAudioStatus sid={sid} />
    </View>
  );
};

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', padding: 2 },
  picture: { alignSelf: 'stretch', flex: 1, borderRadius: 10, overflow: 'hidden' },
});
