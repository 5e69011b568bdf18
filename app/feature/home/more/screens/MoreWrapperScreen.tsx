/*
 * Builds the staff's settings list from local rows and shared section hooks. Account rows dispatch
 * an action when pressed, while setting rows are made by the function that useLink returns. Roles
 * and group settings only set hide flags, so the sections and their order stay the same for all
 * staff.
 */
import type { ImageSourcePropType } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ProfileHead } from '@/feature/home/more/components/ProfileHead';
import { moreScreenImages as images } from '@/feature/home/more/images';
import { useDeveloperSection } from '@/feature/home/more/sections/useDeveloperSection';
import { useAppointmentSyncRow, useCustomizationSection, useLink } from '@/feature/home/more/sections/useSettingRows';
import { useSignOutSection } from '@/feature/home/more/sections/useSignOutSection';
import { useSupportSection } from '@/feature/home/more/sections/useSupportSection';
import { openWelcomeVideo } from '@/feature/people/trainerVideos/actions/welcomeVideo';
import { openSearchExercise } from '@/feature/training/exerciseLibrary/actions';
import { SettingsFooter } from '@/ui/settings/SettingsFooter';
import { SettingsListWithHooks } from '@/ui/settings/SettingsListWithHooks';
import type { SettingsRow, SettingsSection } from '@/ui/settings/types';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const texts = strings.moreMenu;

/**
 * The hooks at the top gather the conditions, and the array below turns them into rows.
 */
const useSections = (): SettingsSection[] => {
  const dispatch = useDispatch();
  // The hook runs once here and returns an ordinary function, which can then be called for any
  // number of rows.
  const link = useLink();
  // The settings or their add-ons may be absent. The empty object keeps the destructuring from
  // throwing, and earnFreeMonths is then undefined, which hides its row.
  const { earnFreeMonths } = useAppSelector(Group.settings)?.addons ?? {};
  const isPaidInClub = useAppSelector(Group.isXolReferralEnabled);
  // Hide some rows for group instructors, because they lead classes but have no clients and no workouts.
  const isGroupInstructor = useAppSelector(User.isGroupInstructor);
  // Either role is enough. Joining two selector hooks with || instead would skip the second for
  // owners and break the hook order.
  const leadsBusiness = useAppSelector((state) => User.isOwner(state) || User.isAdmin(state));
  const hasOwnApp = useAppSelector(WhiteLabel.isPurchasedPek);

  // The name doubles as the row's id, so two rows in a section need different names. A row is
  // visible unless hide is passed.
  const row = (name: string, imageIcon: ImageSourcePropType, open: () => Action, hide = false): SettingsRow => ({
    id: name,
    name,
    imageIcon,
    hide,
    // The action is created at the press, not while rendering. With void the handler returns
    // nothing, whatever dispatch gives back.
    onPress: () => void dispatch(open()),
  });
  // Each hide condition lists the reasons to leave a row out, and one is enough. An admin whose
  // business has no app of its own gets !true || !false, which is true, so the welcome video is
  // hidden. The row for free months needs the add-on, no referral setting that replaces it, and a
  // user who isn't a group instructor. The appointment row and the last four sections are hook
  // calls, so they must stay unconditional.
  return [
    { hideHeaderSection: true, data: [{ id: 'profile' }], renderItem: () => <ProfileHead /> },
    {
      title: texts.title.myAccount,
      data: [
        row(texts.myProfile, images.myProfile, () => navigateTo(RouteNames.MyProfile)),
        row(strings.manageExercise.library.title, images.exercises, openSearchExercise, isGroupInstructor),
        row(texts.welcomeVideo, images.welcomeVideo, openWelcomeVideo, !leadsBusiness || !hasOwnApp),
        row(texts.uploads, images.uploads, () => navigateTo(RouteNames.UploaderScreeen), isGroupInstructor),
        row(
          texts.earnFreeMonths,
          images.earnFreeMonths,
          () => navigateTo(RouteNames.EarnFreeMonths),
          !earnFreeMonths || isPaidInClub || isGroupInstructor,
        ),
      ],
    },
    {
      title: texts.title.mySetting,
      data: [
        link(texts.settingsAndNotifications, icons.farBell, RouteNames.SettingsAndNotifications),
        link(texts.units, icons.farWeightHanging, RouteNames.Units, { hide: isGroupInstructor }),
        link(texts.videoAndAudio, icons.farHighDefinition, RouteNames.VideoQuality, { hide: isGroupInstructor }),
        link(texts.advanced, icons.farSliders, RouteNames.Advanced),
        useAppointmentSyncRow(),
      ],
    },
    useCustomizationSection(),
    useSupportSection(),
    useDeveloperSection(),
    useSignOutSection(),
  ];
};

/** The More screen for staff. */
export const MoreWrapperScreen = () => (
  <FeatureFlagAccessibility>
    <View style={styles.screen}>
      <SettingsListWithHooks data={useSections()} ListFooterComponent={<SettingsFooter />} />
    </View>
  </FeatureFlagAccessibility>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
