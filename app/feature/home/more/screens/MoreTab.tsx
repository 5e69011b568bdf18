/*
 * Shows the user's picture, name and email, then badges, a block of settings links and signing
 * out. The links come from a table in which each row carries its own condition and the action that
 * opens it; filtering the table gives the visible rows. Roles, group settings and feature flags
 * from the store and the provider decide the outcome. The links block also requests the membership
 * for clients who have the membership row.
 */
import { Fragment, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { useSignOut } from '@/feature/home/more/useSignOut';
import { openClientRecipes } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openSavedMeals } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { EarnedBadges } from '@/feature/progress/accomplishments/components/EarnedBadges';
import { getMembership } from '@/feature/purchases/membership/actions';
import { showOverdueAmount } from '@/feature/purchases/membership/selectors';
import { openPaymentHistory, openPaymentInfo } from '@/feature/purchases/paymentInfo/actions';
import { openSearchExercise } from '@/feature/training/exerciseLibrary/actions';
import { phoneCalendar } from '@/platform/phoneCalendar/phoneCalendar';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Basic members have neither badges nor meals. */
const isCoachedClient = (state: RootState) => User.isClient(state) && !User.isBasicMember(state);

/**
 * Trainers look after the exercises, clients after what they cook and eat. Appointments are synced where there are any, and
 * a calendar for them.
 */
const SettingsRows = () => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  // Both conditions sit in one selector, so a single hook call covers them and the component
  // renders again only when the combined answer changes.
  const hasMeals = useAppSelector(isCoachedClient);
  // Shown as the value of the appointment row. The path is read without optional chaining, so
  // selectedCalendar must be an object even when no calendar is chosen.
  const calendar = useAppSelector((state) => state.calendarSync.selectedCalendar.title);
  // Needs both the group's setting and a device that supports calendars. The hook stands first, so
  // it runs whatever the platform says.
  const hasAppointments = useAppSelector(Group.isAppointmentEnabled) && phoneCalendar.isSupported;
  // Includes basic members, unlike hasMeals. A basic client therefore sees the payment rows but
  // not saved meals or recipes.
  const isClient = useAppSelector(User.isClient);
  const hasClubApp = useAppSelector(Group.hasClubAppAddOn);
  const isBilledByClub = useAppSelector(Group.isXOLGroupEnabled);
  const hasMembership = isClient && hasClubApp;
  const isOverdue = useAppSelector(showOverdueAmount);
  const { allowTotalRedesign } = useFeatureFlags();
  useEffect(() => {
    // The condition is inside the effect because the hook itself must run on every render. If
    // hasMembership turns true after mounting, the effect runs again and sends the request then.
    // This getMembership is an action, unlike the selector of the same name.
    if (hasMembership) dispatch(getMembership({ isRealTimePaymentNeeded: true, suppressErrorDialog: true }));
  }, [dispatch, hasMembership]);
  const { manageExercise, mealTrackerStrings, moreMenu, paymentInfo, paymentInfoXOL } = strings;
  // The title is also the React key, so the visible titles must differ. A trainer without
  // appointments gets one row, the library. A coached client without the club add-on, club billing
  // or appointments gets three: saved meals, recipes and payment info.
  const rows = [
    { title: manageExercise.library.title, isShown: isTrainer, open: openSearchExercise },
    { title: mealTrackerStrings.savedMeals.menuTitle, isShown: hasMeals, open: openSavedMeals },
    { title: mealTrackerStrings.mealTabs.recipesHeaderTitle, isShown: hasMeals, open: () => openClientRecipes(false) },
    {
      title: moreMenu.membershipTitle,
      hasWarning: isOverdue,
      isShown: hasMembership,
      // The arrow function delays the choice of route and the building of the action until the
      // press.
      open: () => navigateTo(allowTotalRedesign ? RouteNames.MembershipScreenReimagine : RouteNames.MembershipScreen),
    },
    {
      title: hasClubApp ? paymentInfoXOL.title : paymentInfo.headerTitle,
      isShown: isClient,
      open: openPaymentInfo,
    },
    { title: paymentInfoXOL.paymentHistory, isShown: isClient && isBilledByClub, open: openPaymentHistory },
    {
      title: moreMenu.appointmentSync,
      value: calendar,
      isShown: hasAppointments,
      open: () => navigateTo('AppointmentSync'),
    },
  ].filter(({ isShown }) => isShown);
  // Without this, an empty table would still draw the two outer dividers and their margin.
  if (!rows.length) return null;
  // The open and isShown fields are taken out first, so the link receives just the display fields.
  // Dividers with an offset go before every row but the first: three rows have two of them, plus
  // the two that frame the block.
  return (
    <View style={styles.rows}>
      <ListDivider />
      {rows.map(({ open, isShown: _, ...row }, index) => (
        <Fragment key={row.title}>
          {index > 0 && <ListDivider offset={16} />}
          <ListItemLink {...row} onPress={() => dispatch(open())} size={ListItem.Size.Medium} />
        </Fragment>
      ))}
      <ListDivider />
    </View>
  );
};

/** Who is signed in, what they can set, and the way out. */
export const MoreTab = () => {
  const { backgroundColor } = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  // The whole profile is selected once, and the picture, name and email all come from it.
  const user = useAppSelector((state) => User.profile(state, User.id(state, true)));
  // Trainers and basic members get no badges, by the same test that decides the meal rows.
  const hasBadges = useAppSelector(isCoachedClient);
  const signOut = useSignOut();
  // The double negation turns the email into a boolean, so a bare string can't end up as a child
  // outside a text component.
  return (
    <ScrollView contentContainerStyle={styles.content} style={{ backgroundColor }}>
      <ProfilePicture profileIconUrl={User.userImageUrl(user)} size={ProfilePicture.Size.Profile} />
      <AnimatedLabel style={styles.name}>{User.userName(user)}</AnimatedLabel>
      {!!user.email && <AnimatedLabel style={styles.email}>{user.email}</AnimatedLabel>}
      {hasBadges && (
        <View style={[styles.rows, allowTotalRedesign && styles.card]}>
          <EarnedBadges includeTitle />
        </View>
      )}
      <SettingsRows />
      <View style={styles.rows}>
        <ListDivider />
        <ListTouchable onPress={signOut} testID={TEST_ID.MORE_SCREEN.SIGN_OUT}>
          <ListItem size={ListItem.Size.Medium}>
            <ListTitle>{strings.moreMenu.signOut}</ListTitle>
          </ListItem>
        </ListTouchable>
        <ListDivider />
      </View>
    </ScrollView>
  );
};

const { dark, gray3 } = colorTable.colors;

/**
 * Blocks in rows stretch across the centred content, and their margin of -24 cancels its padding
 * so that dividers reach the edges. The card style comes later in the style array and overrides
 * that margin with -8, which leaves 24 - 8 = 16 at each side. The paddings follow the spread of
 * column so that they win over any it sets.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    ...column,
    paddingVertical: 48,
    paddingHorizontal: 24,
  },
  name: { marginTop: 20, color: dark, fontSize: 22, fontWeight: '700', textAlign: 'center' },
  email: { marginTop: 4, color: gray3, fontSize: 15, textAlign: 'center' },
  rows: { alignSelf: 'stretch', marginTop: 32, marginHorizontal: -24 },
  card: { marginHorizontal: -8 },
});
