import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type RouteParams, TRANSITION_TYPES } from '@/common/navigation/types';
import { isUploadingProfilePhoto } from '@/common/profile/isUploadingProfilePhoto';
import { getProfileInfo } from '@/common/profile/profileUpdate';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PreviewInfo } from '@/feature/people/profile/components/details/PreviewInfo';
import { EditProfileImage } from '@/feature/people/profile/components/EditProfileImage';
import { UserName } from '@/feature/people/profile/components/UserName';
import { openProfileVideo } from '@/feature/people/trainerVideos/actions/profileVideo';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.profile;

/** The top of a trainer's own profile: the picture, the name and the certificates. */
const TrainerHead = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const {
    firstName = '',
    lastName = '',
    profileIconUrl,
    certificates,
  } = useAppSelector((state) => User.profile(state, id));
  const isUploading = useAppSelector((state) => isUploadingProfilePhoto(state, id));
  return (
    <>
      <View style={styles.head}>
        <EditProfileImage editMode id={id} isUploading={isUploading} profileIconUrl={profileIconUrl} />
        <UserName name={`${firstName} ${lastName}`} />
      </View>
      <ListDivider />
      <ListItemLink
        onPress={() => dispatch(navigateTo(RouteNames.Certifications))}
        size={ListItem.Size.Medium}
        title={texts.certifications.title}
        value={certificates?.length ? String(certificates.length) : undefined}
      />
      <ListDivider offset={16} />
      <ListItemLink
        onPress={() => dispatch(openProfileVideo())}
        size={ListItem.Size.Medium}
        title={texts.profileVideo}
      />
    </>
  );
};

type Props = { hideHeader?: boolean; route?: { params?: RouteParams<'MyProfile'> } };

/** The current user's own profile, read-only. */
export const ClientProfile = ({ hideHeader = false, route }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const id = useAppSelector((state) => User.id(state, true));
  const profile = useAppSelector((state) => User.profile(state, id));
  const units = useAppSelector(Units.units);
  const isTrainer = useAppSelector(User.isTrainer);
  const hasClubAppAddOn = useAppSelector(Group.hasClubAppAddOn);
  const edit = () => {
    const params = { ...route?.params, transition: { type: TRANSITION_TYPES.NONE } };
    const { EditProfile, EditProfileReimagine } = RouteNames;
    dispatch(navigateTo(allowTotalRedesign ? EditProfileReimagine : EditProfile, params, `editProfile/${id}`));
  };
  const { settings, setup, ...details } = getProfileInfo(profile);
  return (
    <View style={styles.screen}>
      {!hideHeader && (
        <Header
          {...buildHeaderProps({
            headerTitle: texts.myProfile,
            headerLeft: <BackButton />,
            headerRight: <PrimaryText onPress={edit} text={texts.edit} />,
          })}
        />
      )}
      <Card style={styles.ground}>
        <ScrollView>
          {isTrainer && <TrainerHead id={id} />}
          <ListDivider />
          <PreviewInfo {...details} hasClubAppAddOn={hasClubAppAddOn} isTrainerProfile={isTrainer} units={units} />
        </ScrollView>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { backgroundColor: colorTable.colors.settingsBackground },
  head: { alignItems: 'center', paddingVertical: 24 },
});
