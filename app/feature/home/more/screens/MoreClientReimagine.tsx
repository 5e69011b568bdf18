/*
 * Assembles the redesigned settings list and puts its own header with a back button above it. Most
 * sections come from the same hooks as in the classic screen, so a change in one of those hooks
 * affects both looks. The account entries differ: here one list row holds them all as a grid of
 * tiles.
 */
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getCustomLinksData,
  getCustomLinksTitle,
  showShortCutsAndCustomLinks,
} from '@/feature/home/customLinks/selectors';
import { useCustomLinkSection } from '@/feature/home/customLinks/useCustomLinkSection';
import { IconGridLayout } from '@/feature/home/more/components/IconGridLayout';
import { ProfileHeadReimagine } from '@/feature/home/more/components/ProfileHead';
import { Totals } from '@/feature/home/more/components/Totals';
import { useClubLocationSection } from '@/feature/home/more/sections/useClubLocationSection';
import { useConnectSection } from '@/feature/home/more/sections/useConnectSection';
import { useDeveloperSection } from '@/feature/home/more/sections/useDeveloperSection';
import { useCustomizationSection, useMySettingSection } from '@/feature/home/more/sections/useSettingRows';
import { useSignOutSection } from '@/feature/home/more/sections/useSignOutSection';
import { useSupportSection } from '@/feature/home/more/sections/useSupportSection';
import { useAccountEntries } from '@/feature/home/more/useAccountEntries';
import { useLoadMore } from '@/feature/home/more/useLoadMore';
import { EarnedBadges } from '@/feature/progress/accomplishments/components/EarnedBadges';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { SettingsListReimagine } from '@/ui/settings/reimagine/SettingsListReimagine';
import { SettingsFooter } from '@/ui/settings/SettingsFooter';
import type { SettingsSection } from '@/ui/settings/types';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

/**
 * The classic screen uses the same titles as they are; here the account title gets a capital first
 * letter.
 */
const { title } = strings.moreMenu;

/**
 * Wraps the shared account entries in a section with a single placeholder row, because the grid
 * draws all the entries at once.
 */
const useAccountSection = (): SettingsSection => {
  // The hook is called here and not in renderItem, which is a callback of the list and no place
  // for hooks. The callback closes over the entries, so new entries reach the grid with the next
  // render.
  const entries = useAccountEntries();
  return {
    title: capitalizeFirstLetterOfString(title.myAccount),
    data: [{ id: title.myAccount }],
    renderItem: () => <IconGridLayout profileData={entries} />,
  };
};

const useSections = (): SettingsSection[] => {
  const isBasicMember = useAppSelector(User.isBasicMember);
  // The three selector hooks run while this object is built, in the order of its properties. The
  // section hook gets the results and decides what to do with them.
  const links = {
    customLinks: useAppSelector(getCustomLinksData),
    customLinksTitle: useAppSelector(getCustomLinksTitle),
    showShortCutsAndCustomLinks: useAppSelector(showShortCutsAndCustomLinks),
  };
  // The section hooks in this array must run on every render in this order. To leave out a
  // section, set hide on it, as is done for basic members.
  return [
    { hideHeaderSection: true, data: [{ id: 'profile' }], renderItem: () => <ProfileHeadReimagine /> },
    {
      hide: isBasicMember,
      hideHeaderSection: true,
      data: [{ id: 'totals' }, { id: 'badges' }],
      // Anything other than "totals" falls through to the badges, so a third entry in the data
      // needs a branch of its own or the badges appear twice.
      renderItem: ({ id }) =>
        id === 'totals' ? (
          <Totals />
        ) : (
          <View style={styles.badges}>
            <EarnedBadges />
          </View>
        ),
    },
    useAccountSection(),
    useClubLocationSection(),
    useMySettingSection(),
    useCustomizationSection(),
    useConnectSection(),
    useCustomLinkSection(links),
    useSupportSection(),
    useDeveloperSection(),
    useSignOutSection(),
  ];
};

/** The More screen for clients in the redesigned look. It opens from the picture in the header of the main screens. */
export const MoreClientReimagine = () => {
  // The screen starts the loading itself, since it is registered as its own route and isn't
  // wrapped by MoreScreen.
  useLoadMore();
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header headerLeft={<BackButton />} headerTitle={strings.mainScreen.more} />
        <SettingsListReimagine data={useSections()} ListFooterComponent={<SettingsFooter />} />
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 }, badges: { paddingHorizontal: 16, paddingBottom: 16 } });
