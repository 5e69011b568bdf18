import { useEffect, useEffectEvent } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { isMainTabName, selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { useIsSwitchMenuDisabled } from '@/feature/people/clients/components/session/SwitchIntoMenu';
import { getShowClientTypeMenu } from '@/feature/people/clients/selectors/clientList';
import { openDigitalPasses } from '@/feature/purchases/digitalPasses/actions';
import { Touchable } from '@/ui/buttons/Touchable';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideName } from '@/ui/guide/types/guide';
import { GUIDE_DASHBOARD_PROFILE_IMAGE, GUIDE_TRAINER_SESSION } from '@/ui/guide/types/names';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { navbarItemImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

/** The selected user's photo. A hint explains once what it is for. */
const ProfileButton = ({
  hint,
  disabled = false,
  onPress,
}: {
  hint: GuideName;
  disabled?: boolean;
  onPress: () => void;
}) => {
  const { top } = useSafeAreaInsets();
  const profileIconUrl = useAppSelector((state) => User.profile(state).profileIconUrl);
  const badge = useAppSelector(User.trainerBadgeData);
  const isMenuOpen = useAppSelector(getShowClientTypeMenu);
  const isMainInFront = isMainTabName(useNavigationListen(selectors.currentScreenName) ?? '');
  const showHint = useEffectEvent(() =>
    showGuide({
      name: hint,
      config: {
        icon: <ProfilePicture profileIconUrl={profileIconUrl} size={ProfilePicture.Size.Settings} />,
        placement: 'bottom',
        // The position of the photo that the hint points to. It is fixed, because the photo may still be moving when
        // the hint appears.
        triggerLayout: { x: 12, y: top + 12, width: 36, height: 36 },
      },
    }),
  );
  // If another screen is open first, show the hint when the user comes to the main screen.
  useEffect(() => {
    if (isMainInFront) showHint();
  }, [isMainInFront]);
  return (
    <Touchable
      accessibilityLabel="Profile"
      disabled={disabled || isMenuOpen}
      onPress={onPress}
      style={{ padding: 4 }}
      testID={getTestID(TEST_ID.NAV_BAR.LEFT)}
    >
      <ProfilePicture {...badge} profileIconUrl={profileIconUrl} />
    </Touchable>
  );
};

/** The button on the left of the main screen's header: the account, the trainer's menu, or the membership card. */
export const LeftNavbarItems = ({ onPress }: { onPress: () => void }) => {
  const dispatch = useDispatch();
  const isLiteApp = useAppSelector(Group.isLiteApp);
  const isRedesigned = useAppSelector(Group.allowTotalRedesign);
  const isInClientSession = useAppSelector((state) => User.isTrainer(state) && Boolean(state.session.cachedUserId));
  const hasPass = useAppSelector(
    (state) => User.isClient(state) && Boolean(User.barcode(User.profile(state))) && Group.hasClubAppAddOn(state),
  );
  const isMenuWithheld = useIsSwitchMenuDisabled();
  const isDashFocused = useNavigationListen(selectors.isMainTabNameFocused('Dash', false));

  if (isRedesigned) {
    const openMore = () => dispatch(navigateTo(isLiteApp ? RouteNames.LiteAppMore : RouteNames.MoreReimagine));
    return <ProfileButton hint={GUIDE_DASHBOARD_PROFILE_IMAGE} onPress={openMore} />;
  }
  if (isLiteApp) return null;
  if (isInClientSession) {
    return <ProfileButton disabled={isMenuWithheld} hint={GUIDE_TRAINER_SESSION} onPress={onPress} />;
  }
  if (!hasPass || !isDashFocused) return null;
  return (
    <NavbarItem
      accessibilityLabel="Membership pass"
      icon={navbarItemImages.qrCode}
      onPress={() => dispatch(openDigitalPasses())}
      style={{ width: 28, height: 28 }}
    />
  );
};
