/*
 * Assembles the classic settings list from sections, some defined here and others returned by
 * their own hooks. The store decides through hide flags which sections appear, so the array keeps
 * its length and order. The screen draws no header of its own; MoreScreen puts one above it.
 */
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MoreLinks } from '@/feature/home/customLinks/components/MoreLinks';
import {
  getCustomLinksData,
  getCustomLinksTitle,
  showShortCutsAndCustomLinks,
} from '@/feature/home/customLinks/selectors';
import { ProfileHead } from '@/feature/home/more/components/ProfileHead';
import { useClubLocationSection } from '@/feature/home/more/sections/useClubLocationSection';
import { useConnectSection } from '@/feature/home/more/sections/useConnectSection';
import { useDeveloperSection } from '@/feature/home/more/sections/useDeveloperSection';
import { useCustomizationSection, useMySettingSection } from '@/feature/home/more/sections/useSettingRows';
import { useSignOutSection } from '@/feature/home/more/sections/useSignOutSection';
import { useSupportSection } from '@/feature/home/more/sections/useSupportSection';
import { getTotals } from '@/feature/home/more/totals';
import { useAccountEntries } from '@/feature/home/more/useAccountEntries';
import { useLoadMore } from '@/feature/home/more/useLoadMore';
import { EarnedBadges } from '@/feature/progress/accomplishments/components/EarnedBadges';
import { SettingsFooter } from '@/ui/settings/SettingsFooter';
import { SettingsListWithHooks } from '@/ui/settings/SettingsListWithHooks';
import type { SettingsSection } from '@/ui/settings/types';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const { title, totalCardioActivities, totalWorkouts } = strings.moreMenu;

/**
 * Several entries of the returned array are hook calls. Putting one behind a condition would
 * change the hook order between renders, which React forbids; set hide on the section instead.
 */
const useSections = (): SettingsSection[] => {
  const isBasicMember = useAppSelector(User.isBasicMember);
  const totals = useAppSelector(getTotals);
  // Absent totals stay absent, so that missing data isn't shown as a zero. Once loaded, a missing
  // count becomes "0", and 12 workouts become "12".
  const workouts = totals && String(totals.workoutsTotal ?? 0);
  const cardio = totals && String(totals.cardioTotal ?? 0);
  const customLinks = useAppSelector(getCustomLinksData);
  const customLinksTitle = useAppSelector(getCustomLinksTitle);
  // The selector hook must stay to the left of &&. The other way round, an empty list of links
  // would skip the hook and change the hook order. The section needs both the setting and at least
  // one link.
  const showsLinks = useAppSelector(showShortCutsAndCustomLinks) && customLinks.length > 0;
  return [
    { hideHeaderSection: true, data: [{ id: 'profile' }], renderItem: () => <ProfileHead /> },
    {
      hide: isBasicMember,
      hideHeaderSection: true,
      data: [{ id: 'badges' }],
      renderItem: () => <EarnedBadges includeTitle />,
    },
    {
      title: title.summary,
      hide: isBasicMember,
      data: [
        { id: totalWorkouts, name: totalWorkouts, value: workouts, renderValueOnly: true },
        { id: totalCardioActivities, name: totalCardioActivities, value: cardio, renderValueOnly: true },
      ],
    },
    { title: title.myAccount, data: useAccountEntries() },
    useClubLocationSection(),
    useMySettingSection(),
    useCustomizationSection(),
    useConnectSection(),
    {
      title: customLinksTitle,
      hide: !showsLinks,
      data: [{ id: 'links' }],
      // All the links are drawn by one row, so the section's data holds a single placeholder
      // entry. Passing the links as data would repeat the whole block for each of them.
      renderItem: () => <MoreLinks customLinks={customLinks} />,
    },
    useSupportSection(),
    useDeveloperSection(),
    useSignOutSection(),
  ];
};

/** The More screen for clients in the classic look. */
export const MoreClient = () => {
  // Runs in the screen itself, so loading starts even for sections that are hidden.
  useLoadMore();
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <SettingsListWithHooks data={useSections()} ListFooterComponent={<SettingsFooter />} />
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
