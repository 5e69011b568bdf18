import type { ScreenProps } from '@/common/navigation/types';
import { classicRows } from '@/feature/people/myProfile/components/classicRows';
import { ProfileEditor } from '@/feature/people/myProfile/components/ProfileEditor';
import { EditProfileImage } from '@/feature/people/profile/components/EditProfileImage';

export const EditProfile = ({ route: { params } }: ScreenProps<'EditProfile'>) => (
  <ProfileEditor clientId={params?.clientId} Picture={EditProfileImage} rows={classicRows} />
);
