import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { clientStatus } from '@/common/profile/clientStatus';
import * as User from '@/common/user/selectors';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openSession } from '@/feature/people/clients/actions/session';
import { switchIntoImages } from '@/feature/people/clients/components/session/images';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { PreviewRow } from '@/feature/people/profile/components/consultation/PreviewRow';
import { TrainerViewClientProfile } from '@/feature/people/profile/components/summary/TrainerViewClientProfile';
import { UserName } from '@/feature/people/profile/components/UserName';
import { isClientOfStaff } from '@/feature/people/profile/selectors';
import { useProfileActionSheet } from '@/feature/people/profile/useProfileActionSheet';
import { Card } from '@/ui/form/Card';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { AfterFrame } from '@/ui/loading/AfterFrame';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { ScrollView } from '@/ui/screen/ScrollView';

/** The buttons for switching to the client's account and for the client's menu. */
const ClientActions = ({ id, isInSession }: { id: number; isInSession: boolean }) => {
  const dispatch = useDispatch();
  const startMetric = useStartPerformanceMetric();
  const { openMenu } = useProfileActionSheet(id);
  const canEnter = useAppSelector((state) => User.profile(state, id).status !== clientStatus.deactivated);
  const enter = () => {
    startMetric({ source: PERFORMANCE_METRIC_SOURCES.clientProfile.openSessionPress });
    dispatch(openSession(id, OPEN_MODE.SWITCH_INTO));
  };
  return (
    <>
      {canEnter && !isInSession && (
        <NavbarItem
          accessibilityLabel={strings.profile.openSession}
          icon={switchIntoImages.openSession}
          onPress={enter}
        />
      )}
      <MoreButton onPress={openMenu} />
    </>
  );
};

/** The profile of a person whom the current user doesn't coach. */
const PublicProfile = ({ id }: { id: number }) => {
  const {
    profileIconUrl,
    certificates = [],
    trainerBiography,
    ...profile
  } = useAppSelector((state) => User.profile(state, id));
  const { biography } = strings.profile.details;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <ProfilePicture profileIconUrl={profileIconUrl} size={ProfilePicture.Size.Large} />
        <UserName name={User.userName(profile)} />
      </View>
      {trainerBiography ? <PreviewRow item={trainerBiography} title={biography} /> : null}
      {certificates.length > 0 && (
        <PreviewRow item={certificates.join(', ')} title={strings.profile.details.certifications} />
      )}
    </ScrollView>
  );
};

/** The first tab of a profile. Clients see only this one. */
export function ProfileSummary({ route: { params } }: ScreenProps<'Profile'>) {
  const { id, mode = OPEN_MODE.POP_UP } = params;
  const isClient = useAppSelector((state) => isClientOfStaff(state, id));
  const isInSession = mode === OPEN_MODE.SWITCH_INTO;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.tabbedBar.profileSummary,
          headerLeft: <BackButton close={!isInSession} />,
          headerRight: isClient && <ClientActions id={id} isInSession={isInSession} />,
        })}
      />
      <Card>
        <AfterFrame>{isClient ? <TrainerViewClientProfile id={id} /> : <PublicProfile id={id} />}</AfterFrame>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingBottom: 32 },
  head: { alignItems: 'center', paddingVertical: 20 },
});
