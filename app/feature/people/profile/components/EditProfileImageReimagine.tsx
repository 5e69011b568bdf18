import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import type { EditProfileImageProps } from '@/feature/people/profile/components/EditProfileImage';
import { ProfileImageButtonWrapper } from '@/ui/camera/ProfileImageButtonWrapper';
import { Icon } from '@/ui/images/icon/Icon';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getReadable } from '@/ui/navbar/themeColorGetters';

/** `EditProfileImage` for the redesigned screens. */
export const EditProfileImageReimagine = ({
  id,
  profileIconUrl,
  size = ProfilePicture.Size.Profile,
  editMode = false,
  isUploading = false,
}: EditProfileImageProps) => {
  const ground = useTheme().buttons?.primary?.backgroundColor ?? colors.red[400];
  return (
    <ProfileImageButtonWrapper disabled={!editMode || isUploading} id={id}>
      <View style={styles.circle}>
        <ProfilePicture profileIconUrl={profileIconUrl} size={size} />
        {isUploading && (
          <View style={styles.uploading}>
            <ActivityIndicator color={colors.gray[500]} size="large" />
          </View>
        )}
        {editMode && !isUploading && (
          <View style={[styles.badge, { backgroundColor: ground }]}>
            <Icon color={getReadable(ground, colors.white, colors.neutral[500])} icon={icons.farCamera} size={16} />
          </View>
        )}
      </View>
    </ProfileImageButtonWrapper>
  );
};

const SIDE = 120;
const BADGE = 32;
const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', width: SIDE, height: SIDE },
  uploading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIDE / 2,
    backgroundColor: changeOpacity(colors.neutral[500], 0.6),
  },
  badge: {
    position: 'absolute',
    right: 5,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
  },
});
