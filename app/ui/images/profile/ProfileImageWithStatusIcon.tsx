import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';

type Props = { profileIconUrl?: string | null; statusIcon?: ImageSourcePropType };

/** A user's photo with a status icon over its corner. */
export const ProfileImageWithStatusIcon = ({ profileIconUrl, statusIcon }: Props) => (
  <View>
    <ProfilePicture profileIconUrl={profileIconUrl} size={ProfilePicture.Size.Medium} />
    {statusIcon !== undefined && <Image source={statusIcon} style={styles.icon} />}
  </View>
);

const styles = StyleSheet.create({ icon: { position: 'absolute', right: -4, bottom: -4, width: 20, height: 20 } });
