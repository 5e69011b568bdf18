/*
 * Lays out a title with a link above a horizontal list, or a message or loader if there are no
 * items. The caller provides the items and the functions that identify and draw them, so the
 * section doesn't depend on what a tile shows. The link and the optional last tile share one
 * callback. The last tile and the loader take their height from `useTileSize`, which also sizes
 * the class tiles, so they all match.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { useTileSize } from '@/feature/schedule/classes/components/upcoming/useTileSize';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { NoContent, type NoContentProps } from '@/ui/loading/NoContent';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { FlatList } from '@/ui/screen/FlatList';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { H5 } from '@/ui/text/Typography';

type Props<Item> = {
  title: string;
  /** The text of the link that opens the full list. The last tile opens it too. */
  linkText: string;
  onOpenAll: () => void;
  items: Item[];
  /**
   * Must return a different string for each item, because the list uses it as the React key.
   */
  keyOf: (item: Item) => string;
  /**
   * The element sets its own size, because the list adds only the gaps between tiles.
   */
  draw: (item: Item) => ReactElement;
  /**
   * Has an effect only while there are items. An empty section has no last tile, but the link next
   * to the title stays.
   */
  hasSeeMore: boolean;
  /** The reason why there are no items. */
  outcome: NoContentProps;
};

/**
 * The text is split over two lines, so the accessibility label joins both parts for screen readers
 * to announce as one phrase.
 */
const SeeMore = ({ onPress }: { onPress: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // Only the height follows the other tiles. The width is fixed in the styles.
  const { height } = useTileSize();
  const color = { color: getButtonLinkTextColor(useTheme()) };
  // Both sources provide `see` and `more`, so the flag changes the wording and nothing else.
  const { see, more } = allowTotalRedesign ? strings.classOfferingTexts : strings.findAClassTexts.seeMore;
  return (
    <Touchable
      accessibilityLabel={`${see} ${more}`}
      onPress={onPress}
      style={[styles.more, { height }]}
      testID={getTestID(TEST_ID.UPCOMING_CLASSES.SEE_MORE)}
    >
      <H5 style={color}>{see}</H5>
      <H5 style={color}>{more}</H5>
    </Touchable>
  );
};

/** Reserves the height of the tiles, so that the sections below don't move when the tiles appear. */
const Room = () => <View style={{ height: useTileSize().height }} />;

/** A section of the home screen with a horizontal row of tiles. */
export const TileRow = <Item,>(props: Props<Item>) => {
  // Only the number of items decides between the list and `NoContent`, so items that are already
  // there stay visible whatever `outcome` says. `outcome` is spread last, so a `loader` or `size`
  // in it would replace the ones set here.
  const { title, linkText, onOpenAll, items, keyOf, draw, hasSeeMore, outcome } = props;
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <SectionTitle>{title}</SectionTitle>
        <LinkButton onPress={onOpenAll} text={linkText} textStyle={styles.link} />
      </View>
      <FeatureFlagAccessibility>
        {items.length ? (
          <FlatList
            contentContainerStyle={styles.row}
            data={items}
            horizontal
            keyExtractor={keyOf}
            ListFooterComponent={hasSeeMore ? <SeeMore onPress={onOpenAll} /> : null}
            renderItem={({ item }) => draw(item)}
            showsHorizontalScrollIndicator={false}
          />
        ) : (
          <View style={styles.none}>
            <NoContent loader={<Room />} size="small" {...outcome} />
          </View>
        )}
      </FeatureFlagAccessibility>
    </View>
  );
};

/**
 * The side padding of 16 belongs to the content of the list and not to the section, so the first
 * tile lines up with the title, but tiles can scroll right up to the edges.
 */
const styles = StyleSheet.create({
  section: { paddingBottom: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, paddingHorizontal: 16 },
  link: { fontWeight: '600' },
  row: { gap: 12, paddingHorizontal: 16 },
  none: { paddingHorizontal: 16 },
  more: {
    width: 112,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.gray[400],
    borderRadius: 16,
    backgroundColor: colors.white,
  },
});
