import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';
import { Image } from '@/ui/images/Image';

const Size = {
  Small: 'small',
  Medium: 'medium',
  ExtraMedium: 'extraMedium',
  Large: 'large',
  Profile: 'profile',
  Settings: 'settings',
  TalkingHead: 'talkingHead',
} as const;
export type PictureSize = (typeof Size)[keyof typeof Size];

const points: Record<PictureSize, number> = {
  small: 24,
  settings: 28,
  medium: 36,
  extraMedium: 48,
  talkingHead: 56,
  large: 96,
  profile: 120,
};

type Props = {
  profileIconUrl?: string | null;
  size?: PictureSize;
  /** Adds a ring in this colour. */
  borderColor?: string;
  showBadgeIcon?: boolean;
  unreadCount?: number;
};

const noPhoto = require('@/assets/made/messenger/noPhoto.png');

/** The profile picture of a user. */
export const ProfilePicture = ({
  profileIconUrl,
  size = Size.Medium,
  borderColor,
  showBadgeIcon = false,
  unreadCount = 0,
}: Props) => {
  const side = points[size];
  const ring = borderColor ? { borderWidth: 2, borderColor } : undefined;
  return (
    <View style={{ width: side }}>
      <Image
        defaultSource={noPhoto}
        loadingSource={noPhoto}
        source={profileIconUrl ? { uri: profileIconUrl } : undefined}
        style={[styles.picture, { width: side, height: side, borderRadius: side / 2 }, ring]}
      />
      {showBadgeIcon && (
        <View style={styles.badge}>
          <NotificationBadge count={unreadCount} type={NotificationBadge.Type.NavBar} />
        </View>
      )}
    </View>
  );
};
ProfilePicture.Size = Size;

const styles = StyleSheet.create({
  /** Visible until the image is drawn. */
  picture: { backgroundColor: colors.gray[400] },
  badge: { position: 'absolute', top: -2, right: -4 },
});
