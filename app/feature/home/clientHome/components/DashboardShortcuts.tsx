/*
 * Requests the dashboard's custom links on mounting and draws them in their set order under a
 * title. A feature flag chooses between a row that scrolls sideways and a grid that wraps. Both
 * layouts get the same sorted links and draw the same item, so a change to the order or the item
 * reaches both.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { getCustomLinks } from '@/feature/home/customLinks/actions';
import { DashboardShortcutItem } from '@/feature/home/customLinks/components/DashboardShortcutItem';
import {
  getDashboardShortcuts,
  getDashboardShortcutsTitle,
  getIsDownloading,
  hasDashboardShortcuts,
} from '@/feature/home/customLinks/selectors';
import { type CustomLink, WidgetLocation } from '@/feature/home/customLinks/types';
import { system } from '@/platform/system/system';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { FlatList } from '@/ui/screen/FlatList';
import { shareOfRow } from '@/ui/screen/screenSize';
import { SectionTitle } from '@/ui/text/SectionTitle';

/**
 * A link without an index goes last. Two of them compare as 0, because the large number is finite,
 * and so keep their order. With Infinity the difference would be NaN.
 */
const placeOf = ({ orderIndex = Number.MAX_VALUE }: CustomLink) => orderIndex;
const keyOf = ({ customLinkID = '' }: CustomLink) => customLinkID;

const Row = ({ shortcuts }: { shortcuts: CustomLink[] }) => (
  <FlatList
    contentContainerStyle={styles.row}
    data={shortcuts}
    horizontal
    keyExtractor={keyOf}
    renderItem={({ item }) => <DashboardShortcutItem customLink={item} />}
    showsHorizontalScrollIndicator={false}
  />
);

/**
 * The cells wrap onto new lines. A tablet passes 8 to shareOfRow and other devices pass 4, so the
 * cell width depends on the device.
 */
const Grid = ({ shortcuts }: { shortcuts: CustomLink[] }) => (
  <View style={styles.grid}>
    {shortcuts.map((shortcut) => (
      <View key={keyOf(shortcut)} style={{ width: shareOfRow(system.isTablet ? 8 : 4) }}>
        <DashboardShortcutItem customLink={shortcut} />
      </View>
    ))}
  </View>
);

/**
 * The links that the business shows on the home screen. They load when the home screen first appears and when it is reloaded.
 */
export const DashboardShortcuts = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isShown = useAppSelector(hasDashboardShortcuts);
  const title = useAppSelector(getDashboardShortcutsTitle);
  // Copies the array first, because sort works in place and would otherwise change the array in
  // the store. Links with the indexes 3, none and 1 come out as 1, 3, none.
  const shortcuts = [...useAppSelector(getDashboardShortcuts)].sort((one, other) => placeOf(one) - placeOf(other));
  const isDownloading = useAppSelector(getIsDownloading);
  // Runs even while the section is hidden, so the links are requested before there is anything to
  // show.
  useEffect(() => {
    dispatch(getCustomLinks(WidgetLocation.dashboard));
  }, [dispatch]);
  // Has to stay below the hooks, because React needs the same hooks in the same order at each
  // render.
  if (!isShown) return null;

  // Row and Grid take the same props, so they are interchangeable here. The title is in capitals
  // only above the grid.
  const Shortcuts = allowTotalRedesign ? Row : Grid;
  return (
    <View>
      <View style={styles.title}>
        <SectionTitle>{allowTotalRedesign ? title : title.toUpperCase()}</SectionTitle>
      </View>
      <Shortcuts shortcuts={shortcuts} />
      <FullScreenLoader inProgress={isDownloading} />
    </View>
  );
};

/**
 * The row puts its padding inside the scrolled content, so the items can move up to the screen's
 * edge.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: 16 },
  row: { gap: 8, paddingHorizontal: 16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: 12 },
});
