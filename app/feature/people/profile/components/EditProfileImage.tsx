import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { photoCamera } from '@/feature/people/profile/images';
import { ProfileImageButtonWrapper } from '@/ui/camera/ProfileImageButtonWrapper';
import { type PictureSize, ProfilePicture } from '@/ui/images/profile/ProfilePicture';

export type EditProfileImageProps = {
  /** The id of the user whose picture it is. */
  id: number;
  profileIconUrl?: string;
  size?: PictureSize;
  /** True if the user can replace the picture. */
  editMode?: boolean;
  /** True while a new picture is being uploaded. */
  isUploading?: boolean;
};

/** A user's picture. With `editMode`, a press replaces it. */
export const EditProfileImage = ({
  id,
  profileIconUrl,
  size = ProfilePicture.Size.Large,
  editMode = false,
  isUploading = false,
}: EditProfileImageProps) => (
  <ProfileImageButtonWrapper disabled={!editMode || isUploading} id={id}>
    <View style={styles.circle}>
      <ProfilePicture profileIconUrl={profileIconUrl} size={size} />
      {isUploading && (
        <View style={styles.uploading}>
          <ActivityIndicator color={colorTable.colors.lightGray} size="large" />
        </View>
      )}
      {editMode && !isUploading && (
        <View style={styles.band}>
          <Image source={photoCamera} style={styles.camera} />
        </View>
      )}
    </View>
  </ProfileImageButtonWrapper>
);

const SIDE = 88;
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SIDE,
    height: SIDE,
    borderRadius: SIDE / 2,
    overflow: 'hidden',
  },
  uploading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(36, 31, 32, 0.6)',
  },
  band: {
    position: 'absolute',
    top: 55,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(36, 31, 32, 0.4)',
  },
  camera: { width: 21, height: 21 },
});
