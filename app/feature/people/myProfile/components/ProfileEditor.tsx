import { StyleSheet, View } from 'react-native';
import { useHeading } from '@/common/navigation/headings';
import { isUploadingProfilePhoto } from '@/common/profile/isUploadingProfilePhoto';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { ProfileFields, type ProfileRows } from '@/feature/people/myProfile/components/ProfileFields';
import { useEditedProfile } from '@/feature/people/myProfile/useEditedProfile';
import { useProfileForm } from '@/feature/people/myProfile/useProfileForm';
import type { EditProfileImage } from '@/feature/people/profile/components/EditProfileImage';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';

type Look = { rows: ProfileRows; Picture: typeof EditProfileImage };

const Form = ({
  profile,
  clientId,
  rows,
  Picture,
}: Look & { profile: UserProfile & { id: number }; clientId?: number }) => {
  const { id, profileIconUrl } = profile;
  const form = useProfileForm(profile, clientId);
  const isUploading = useAppSelector((state) => isUploadingProfilePhoto(state, id));
  // For clients, the header shows no title. So tell screen readers the title here.
  useHeading(strings.profile.myProfile);
  return (
    <>
      <HideTalkingHead />
      <Header
        {...buildHeaderProps({
          headerTitle: form.isTrainer ? strings.profile.details.title : undefined,
          headerLeft: <NavbarText onPress={form.leave} text={strings.navbar.cancel} />,
          headerRight: <PrimaryText disabled={form.isSaving} onPress={form.save} text={strings.navbar.save} />,
        })}
      />
      <Card style={styles.ground}>
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.picture}>
              <Picture editMode id={id} isUploading={isUploading} profileIconUrl={profileIconUrl} />
            </View>
            <ProfileFields form={form} rows={rows} />
          </ScrollView>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={form.isSaving} />
      </Card>
    </>
  );
};

/** The form for the current user's own profile, or for a client's. It has a classic and a redesigned look. */
export const ProfileEditor = ({ clientId, ...look }: Look & { clientId?: number }) => {
  const ownId = useAppSelector((state) => User.id(state, true));
  const profile = useEditedProfile(clientId ?? ownId);
  const isOnline = useAppSelector(getConnectivityInfo);
  return (
    <View style={styles.screen}>
      {profile ? (
        <Form {...look} clientId={clientId} profile={profile} />
      ) : (
        <>
          <Header headerLeft={<BackButton />} />
          <Card>{isOnline ? <FullScreenLoader inProgress /> : <NullScreen type={NullScreen.Type.Connection} />}</Card>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { backgroundColor: colorTable.colors.settingsBackground },
  content: { paddingBottom: 40 },
  picture: { alignItems: 'center', paddingVertical: 20 },
});
