import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { ClubAddress } from '@/feature/purchases/membership/components/overview/ClubAddress';
import { DownloadAgreement } from '@/feature/purchases/membership/components/overview/DownloadAgreement';
import { MembershipDetailsBlock } from '@/feature/purchases/membership/components/overview/MembershipDetailsBlock';
import { MembershipPaymentCard } from '@/feature/purchases/membership/components/overview/MembershipPaymentCard';
import { MembershipStatusBanner } from '@/feature/purchases/membership/components/overview/MembershipStatusBanner';
import { useLoadMembership } from '@/feature/purchases/membership/components/overview/useLoadMembership';
import { useMembershipMenu } from '@/feature/purchases/membership/components/overview/useMembershipMenu';
import { getMembership, inProgress, isMembershipKnown } from '@/feature/purchases/membership/selectors';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';
import { nullScreenPictures } from '@/ui/nullScreen/images';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const { description, title } = strings.nullScreen.noMembershipData;

/** The membership screen of the redesign. */
export const MembershipScreenReimagine = () => {
  const load = useLoadMembership();
  const openMenu = useMembershipMenu();
  const backgroundColor = getAppBarColor(useTheme());
  const isLoading = useAppSelector(inProgress);
  const hasMembership = useAppSelector((state) => getMembership(state) !== null);
  const isKnown = useAppSelector(isMembershipKnown);
  const isProspect = useAppSelector(User.isProspectUser);
  const canManage = hasMembership && !isProspect && openMenu;

  const drawContent = () => {
    if (!hasMembership) {
      const none = isKnown ? (
        <XolNullScreen description={description} icon={nullScreenPictures.noMembershipData} title={title} />
      ) : (
        <NullScreen onRetry={load} type={NullScreen.Type.Connection} />
      );
      return <Card>{isLoading ? <FullScreenLoader inProgress /> : none}</Card>;
    }
    return (
      <>
        <MembershipStatusBanner />
        <Card>
          <ScrollView contentContainerStyle={styles.content}>
            <MembershipDetailsBlock />
            <MembershipPaymentCard />
            <DownloadAgreement />
            <ClubAddress />
          </ScrollView>
          <FullScreenLoader inProgress={isLoading} />
        </Card>
      </>
    );
  };
  return (
    <View style={[styles.screen, { backgroundColor }]}>
      <HideTalkingHead />
      <Header
        {...buildHeaderProps({
          headerTitle: strings.moreMenu.membershipTitle,
          headerLeft: <BackButton />,
          headerRight: canManage && <NavbarText onPress={openMenu} text={strings.membership.manage} textWeight="400" />,
        })}
      />
      {drawContent()}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { ...column, gap: 24, padding: 16, paddingBottom: 40 },
});
