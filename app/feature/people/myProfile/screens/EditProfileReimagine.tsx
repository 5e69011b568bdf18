import type { ScreenProps } from '@/common/navigation/types';
import { ProfileEditor } from '@/feature/people/myProfile/components/ProfileEditor';
import { redesignedRows } from '@/feature/people/myProfile/components/reimagine/redesignedRows';
import { EditProfileImageReimagine } from '@/feature/people/profile/components/EditProfileImageReimagine';

export const EditProfileReimagine = ({ route: { params } }: ScreenProps<'EditProfileReimagine'>) => (
  <ProfileEditor clientId={params?.clientId} Picture={EditProfileImageReimagine} rows={redesignedRows} />
);
