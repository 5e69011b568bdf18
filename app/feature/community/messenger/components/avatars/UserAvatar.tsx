import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { userProfileImageUrl } from '@/feature/community/messenger/selectors/users';
import { type PictureSize, ProfilePicture } from '@/ui/images/profile/ProfilePicture';

type Props = { userId?: number; size?: PictureSize };

/** The photo of a user who is known to the messenger. */
export const UserAvatar = ({ userId, size = ProfilePicture.Size.Medium }: Props) => {
  const url = useAppSelector((state) => (userId === undefined ? undefined : userProfileImageUrl(userId)(state)));
  return <ProfilePicture profileIconUrl={url} size={size} />;
};

/** A single photo in a box that is as large as the one for two photos. */
export const SingleAvatar = (props: Props) => (
  <View style={styles.box}>
    <UserAvatar {...props} />
  </View>
);

const styles = StyleSheet.create({
  box: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
