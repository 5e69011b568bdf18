import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { MessengerUser, WorkoutStatusType } from '@/feature/community/messenger/types';
import { liveFeedImages } from '@/feature/training/liveFeed/images';
import { type PictureSize, ProfilePicture } from '@/ui/images/profile/ProfilePicture';

type Props = {
  profile?: MessengerUser;
  size?: PictureSize;
  style?: StyleProp<ViewStyle>;
  status: WorkoutStatusType;
};

/** A user's picture, with a mark for the status of their workout. */
export const LiveFeedStatusProfile = ({ profile, size = 'small', style, status }: Props) => (
  <View style={[styles.profile, style]}>
    <ProfilePicture
      borderColor={status === 'started' ? colorTable.colors.green3 : undefined}
      profileIconUrl={profile?.profileIconUrl}
      size={size}
    />
    {status === 'finished' && <Image source={liveFeedImages.finished} style={styles.finished} />}
  </View>
);

const styles = StyleSheet.create({
  profile: { maxHeight: 36 },
  finished: { position: 'absolute', right: -4, bottom: -2, width: 16, height: 16 },
});
