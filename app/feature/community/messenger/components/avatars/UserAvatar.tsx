import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { userProfileImageUrl } from '@/feature/community/messenger/selectors/users';
import { type PictureSize, ProfilePicture } from '@/ui/images/profile/ProfilePicture';

type Props = { userId?: number; size?: PictureSize };

/** The photo of somebody whom the messenger knows. */
export const UserAvatar = ({ userId, size = ProfilePicture.Size.Medium }: Props) => {
  const url = useAppSelector((state) => (userId === undefined ? undefined : userProfileImageUrl(userId)(state)));
  return <ProfilePicture profileIconUrl={url} size={size} />;
};

/** In the box that one or two photos take. */
export const SingleAvatar = (props: Props) => (
  <View style={styles.box}>
    <UserAvatar {...props} />
  </View>
);

const styles = StyleSheet.create({
  box: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
