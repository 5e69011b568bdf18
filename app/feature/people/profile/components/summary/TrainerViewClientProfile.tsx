import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { getLocationById } from '@/common/locations/actions';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { isActiveClient, isCoachingType } from '@/common/profile/clientType';
import { isUploadingProfilePhoto } from '@/common/profile/isUploadingProfilePhoto';
import { sendConsultationForm, sendResetPasswordEmail, sendWelcomeEmail } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { ClientRole } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import { getClientSummary } from '@/feature/people/profile/actions';
import { EditProfileImage } from '@/feature/people/profile/components/EditProfileImage';
import { AccessStatus } from '@/feature/people/profile/components/summary/AccessStatus';
import { AssignedTo } from '@/feature/people/profile/components/summary/AssignedTo';
import { ConnectedApps } from '@/feature/people/profile/components/summary/ConnectedApps';
import { ReferralDetails } from '@/feature/people/profile/components/summary/ReferralDetails';
import { SessionCredits } from '@/feature/people/profile/components/summary/SessionCredits';
import { SettingStatus } from '@/feature/people/profile/components/summary/SettingStatus';
import { SocialSection } from '@/feature/people/profile/components/summary/SocialSection';
import { Tags } from '@/feature/people/profile/components/summary/Tags';
import { UserAccountType } from '@/feature/people/profile/components/summary/UserAccountType';
import { UserName } from '@/feature/people/profile/components/UserName';
import { isReferralTrackingEnabled } from '@/feature/people/profile/selectors';
import { useConnectAppPrompts } from '@/feature/people/profile/useConnectAppPrompts';
import { openUserTag } from '@/feature/people/userTags/actions';
import { EarnedBadges } from '@/feature/progress/accomplishments/components/EarnedBadges';
import { alert } from '@/platform/alert/alert';
import * as links from '@/platform/links/links';
import { ScrollView } from '@/ui/screen/ScrollView';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const texts = strings.profile;

/** Loads the client's location and totals, which aren't part of the profile. */
const useClientData = (id: number, locationID?: number) => {
  const dispatch = useDispatch();
  useEffect(() => {
    if (locationID) dispatch(getLocationById(id, locationID));
  }, [dispatch, id, locationID]);
  useEffect(() => {
    dispatch(getClientSummary(id));
  }, [dispatch, id]);
};

const useEmailMenu = (id: number) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const ssoMute = useAppSelector((state) => User.groupSettings(state, true)?.permission?.ssoMute === true);
  const { emailTitle, invitation, consultationForm, resetPassword, cancel } = texts.moreMenu;
  return buildActionSheet(
    [
      { option: invitation, action: () => dispatch(sendWelcomeEmail(id)), hide: ssoMute },
      { option: consultationForm, action: () => dispatch(sendConsultationForm(id)) },
      { option: resetPassword, action: () => dispatch(sendResetPasswordEmail(id)), hide: ssoMute },
      { option: cancel },
    ],
    showActionSheetWithOptions,
    emailTitle,
  );
};

/** The summary of a client for staff. */
export const TrainerViewClientProfile = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const profile = useAppSelector((state) => User.profile(state, id));
  const isUploadingIcon = useAppSelector((state) => isUploadingProfilePhoto(state, id));
  const summary = useAppSelector(({ user }) => user.clientSummary[id]);
  const locationName = useAppSelector((state) => User.getLocationName(state, profile.locationID));
  const isXolReferralEnabled = useAppSelector(Group.isXolReferralEnabled);
  const hasReferrals = useAppSelector(isReferralTrackingEnabled);
  const openEmail = useEmailMenu(id);
  const prompts = useConnectAppPrompts(id);
  useClientData(id, profile.locationID);

  const { role, status, phone = '', addons = {} } = profile;
  // False for a client who was opened offline: then only the data of the client's list row is known.
  const isLoaded = profile.timestamp !== undefined;
  const isActive = isActiveClient(status);
  const isCoached = isCoachingType(role, status);
  const isBasic = role === ClientRole.Basic;
  const openPhone = () => links.open(`tel:${phone}`).catch(() => alert.show({ title: texts.invalidPhone }));
  const reassign = {
    text: texts.reassign,
    onPress: () => dispatch(navigateTo(RouteNames.AssignToScreen, { clientId: id }, `assignTo/${id}`)),
  };
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <EditProfileImage editMode id={id} isUploading={isUploadingIcon} profileIconUrl={profile.profileIconUrl} />
        <UserName name={User.userName(profile)} />
        {role && status && <UserAccountType id={id} role={role as ClientRole} status={status} />}
      </View>
      {isActive && (
        <SocialSection
          disableMessage={isBasic}
          disablePhone={!phone}
          openEmail={openEmail}
          openMessage={() => dispatch(openThreadByUserId(id))}
          openPhone={openPhone}
        />
      )}
      {isCoached && <EarnedBadges clientId={id} includeTitle />}
      {isCoached && <AccessStatus {...profile} isLoaded={isLoaded} totals={summary} />}
      {isActive && !isXolReferralEnabled && <SessionCredits clientID={id} />}
      <AssignedTo
        action={isActive ? reassign : undefined}
        locationName={locationName}
        trainerName={isBasic ? null : profile.trainerName}
      />
      {hasReferrals && (
        <ReferralDetails referredBy={profile.referredBy?.name} referredClients={profile.referredClients as number} />
      )}
      <Tags onSeeAll={() => dispatch(openUserTag(id))} tags={profile.tags} />
      {isActive && profile.settings && <SettingStatus {...profile.settings} role={role} />}
      {isCoached && isLoaded && (
        <ConnectedApps
          {...prompts}
          appleWarchConnected={addons.healthKit?.connected}
          fitbitConnected={addons.fitbitConnected}
          mfpConnected={addons.mfpConnected}
          withingsConnected={addons.withingsConnected}
        />
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  content: { paddingBottom: 32 },
  head: { alignItems: 'center', paddingTop: 20, paddingBottom: 4 },
});
