import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { formatGridData } from '@/feature/community/videoCall/components/grid/pages';
import { RemoteParticipantView } from '@/feature/community/videoCall/components/grid/RemoteParticipantView';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  participants: string[];
  /** True for the page on screen. Only this page plays videos. */
  visable?: boolean;
  fullscreen?: boolean;
  isOrganizerLeft?: boolean;
};

export const GroupParticipantsGridLayout = ({
  participants,
  visable = false,
  fullscreen = false,
  isOrganizerLeft = false,
}: Props) => {
  const { videoTracks } = useVideoRoom();
  const window = useWindowDimensions();
  if (isOrganizerLeft) return <NullScreen titleStyles={styles.title} type={NullScreen.Type.TrainerLeft} />;

  const tiles = formatGridData({ participants, videoTracks, fullscreen });
  const size = tiles.length === 1 ? styles.whole : { width: Math.floor(window.width / 2), height: '50%' as const };
  return (
    <View style={styles.page}>
      {tiles.map(({ id, participant, videoTrack }) =>
        participant ? (
          <RemoteParticipantView
            enableVideo={visable && videoTrack?.enabled === true}
            key={id}
            sid={participant}
            style={size}
            trackSid={videoTrack?.trackSid}
          />
        ) : (
          <View key={id} style={size} />
        ),
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'center', justifyContent: 'center' },
  whole: { width: '100%', height: '100%' },
  title: { color: colors.white },
});
