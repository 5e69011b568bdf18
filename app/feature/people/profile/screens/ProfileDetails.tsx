import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { getProfileInfo } from '@/common/profile/profileUpdate';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PreviewInfo } from '@/feature/people/profile/components/details/PreviewInfo';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.profile;

/** A client's details, with a button to edit them. */
export function ProfileDetails({ route: { params } }: ScreenProps<'Profile'>) {
  const { id } = params;
  const dispatch = useDispatch();
  const profile = useAppSelector((state) => User.profile(state, id));
  const units = useAppSelector(Units.units);
  const hasClubAppAddOn = useAppSelector(Group.hasClubAppAddOn);
  const edit = () => {
    const params = { clientId: id, transition: { type: TRANSITION_TYPES.NONE } };
    dispatch(navigateTo(RouteNames.EditProfile, params, `editProfile/${id}`));
  };
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: texts.details.title,
          headerLeft: <CloseButton />,
          headerRight: <NavbarText onPress={edit} text={texts.pDetailsEditBtnTxt} />,
        })}
      />
      <Card style={styles.ground}>
        <ScrollView>
          <ListDivider />
          <PreviewInfo {...getProfileInfo(profile)} hasClubAppAddOn={hasClubAppAddOn} isTrainer units={units} />
        </ScrollView>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { backgroundColor: colorTable.colors.settingsBackground },
});
