import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ClubInformation } from '@/feature/home/more/components/ClubInformation';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsSection } from '@/ui/settings/types';

const { findAClubLabel, locationType } = strings.moreMenu;

/** The client's location. An online location is shown only if it has links to social media. */
export const useClubLocationSection = (): SettingsSection => {
  const dispatch = useDispatch();
  const hasClubApp = useAppSelector(Group.hasClubAppAddOn);
  const { type, name } = useAppSelector(User.userLocation) ?? {};
  const { facebook = '', twitter = '', instagram = '' } = useAppSelector(Group.settings)?.socialMedia ?? {};
  const isReachable = [facebook, twitter, instagram].some((link) => link.trim());
  return {
    title: capitalizeFirstLetterOfString(name),
    hide: type !== locationType.physical && !isReachable,
    bottomSeparator: false,
    action: hasClubApp ? { text: findAClubLabel, onPress: () => dispatch(navigateTo(RouteNames.FindClub)) } : undefined,
    data: [{ id: name ?? '' }],
    renderItem: () => <ClubInformation />,
  };
};
