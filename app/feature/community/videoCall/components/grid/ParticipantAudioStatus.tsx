import { Image, StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { getUsernameFromAppointment } from '@/feature/community/videoCall/components/grid/people';
import { videoCallImages } from '@/feature/community/videoCall/images';
import { useVideoCallAppointment, useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows the name of a participant, and whether they are muted. */
export const ParticipantAudioStatus = ({ sid }: { sid: string }) => {
  const { remoteParticipants, audioTracks } = useVideoRoom();
  const appointment = useVideoCallAppointment();
  const name = getUsernameFromAppointment(Number(remoteParticipants[sid]?.identity), appointment);
  const isMuted = audioTracks[sid]?.enabled === false;
  if (!name && !isMuted) return null;
  return (
    <View style={styles.tag}>
      {isMuted && <Image accessibilityLabel="Muted" source={videoCallImages.mutedIcon} style={styles.icon} />}
      {!!name && <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>}
    </View>
  );
};

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    left: 10,
    // The arrows for changing the page are where the two rows of tiles meet. This leaves space for them.
    bottom: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: changeOpacity(colors.black, 0.56),
  },
  icon: { width: 16, height: 16, tintColor: colors.white },
  name: { fontSize: 13, color: colors.white },
});
