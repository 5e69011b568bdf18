import { Pressable, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { LocalVideoView } from '@/platform/videoRoom/LocalVideoView';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { useOrientation } from '@/ui/screen/orientation';

type Props = { fullscreen?: boolean; onPress?: () => void };

/** Shows the user's own video, or their photo if the camera is off. It fills the lobby, and is a small tile during the call. */
export const LocalParticipantView = ({ fullscreen = false, onPress }: Props) => {
  const { enableLocalVideo } = useVideoRoom();
  const { profileIconUrl } = useAppSelector((state) => User.profile(state, User.id(state, true)));
  const isLandscape = useOrientation() === 'LANDSCAPE';
  const tile = isLandscape ? styles.landscape : styles.portrait;
  return (
    <View style={[styles.ground, fullscreen ? StyleSheet.absoluteFill : [styles.tile, tile]]}>
      {enableLocalVideo ? (
        <LocalVideoView enabled style={StyleSheet.absoluteFill} />
      ) : (
        <ProfilePicture
          profileIconUrl={profileIconUrl}
          size={fullscreen ? ProfilePicture.Size.Profile : ProfilePicture.Size.TalkingHead}
        />
      )}
      {onPress && (
        <Pressable
          accessibilityLabel="Show call controls"
          onPress={onPress}
          role="button"
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  ground: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colorTable.colors.gray3,
  },
  tile: { position: 'absolute', right: 15, bottom: 25, borderRadius: 16 },
  portrait: { width: 120, height: 154 },
  landscape: { width: 154, height: 120 },
});
