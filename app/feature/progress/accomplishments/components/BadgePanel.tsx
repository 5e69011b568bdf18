import { Dimensions, Pressable, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { ACCOMPLISHMENT_BADGE_WIDTH } from '@/feature/progress/accomplishments/components/AccomplishmentBadge';
import {
  ACCOMPLISHMENT_BADGE_MARGIN_RIGHT,
  BadgeWithTotal,
} from '@/feature/progress/accomplishments/components/BadgeWithTotal';
import type { AccomplishmentStat, CategoryStats } from '@/feature/progress/accomplishments/types';
import { StatCard } from '@/ui/charts/statCard/StatCard';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { LIST_RIGHT_ARROW_WIDTH, ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P } from '@/ui/text/Typography';

const SIDE = 16;

export const calculateItemsFit = (windowWidth: number) =>
  Math.floor(
    (Math.min(windowWidth, BreakPoint.LG) - 2 * SIDE - LIST_RIGHT_ARROW_WIDTH) /
      (ACCOMPLISHMENT_BADGE_WIDTH + ACCOMPLISHMENT_BADGE_MARGIN_RIGHT),
  );
const { width } = Dimensions.get('window');
const SHOWN = calculateItemsFit(width);
/** How many badges fit in the redesigned look. It has less space, because the badges are in a card with margins. */
const SHOWN_IN_CARD = calculateItemsFit(width - 2 * SIDE);

const BadgeList = ({ stats }: { stats: readonly AccomplishmentStat[] }) =>
  stats.map((stat) => <BadgeWithTotal item={stat} key={stat.accomplishmentID} />);

type Props = {
  /** The newest badges of all kinds. */
  accomplishmentStats?: CategoryStats;
  onBadgeBoard: () => void;
  /** Shows a title above the badges, for screens of the classic look that have none. */
  includeTitle?: boolean;
};

const { badgeBoard, badgesFailed, noBadges } = strings.moreMenu.title;
const title = capitalizeFirstLetterOfString(badgeBoard);

/** The newest badges. A press opens the badge board with all of them. */
export const BadgePanel = ({ accomplishmentStats = {}, onBadgeBoard, includeTitle = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getAppBarTitleColor(useTheme());
  const { stats = [], inProgress, hasFailed } = accomplishmentStats;
  const shown = stats.slice(0, allowTotalRedesign ? SHOWN_IN_CARD : SHOWN);
  // Say that the user has no badges only after the server's response, because it isn't known before.
  const none = inProgress === false && (hasFailed ? badgesFailed : noBadges);
  const button = {
    accessibilityLabel: title,
    onPress: onBadgeBoard,
    role: 'button',
    testID: getTestID(TEST_ID.RECENTLY_EARNED_BADGES.BUTTON),
  } as const;

  if (allowTotalRedesign) {
    return (
      <Pressable {...button}>
        <StatCard icon={icons.farChevronRight} iconSize="small" title={title} type="full">
          {shown.length ? (
            <ScrollView horizontal showsHorizontalScrollIndicator={false}>
              <BadgeList stats={shown} />
            </ScrollView>
          ) : (
            <P style={[styles.none, { color }]}>{none}</P>
          )}
        </StatCard>
        <FullScreenLoader inProgress={inProgress} overlayColor="transparent" />
      </Pressable>
    );
  }
  return (
    <View>
      {includeTitle && <ListSection size={ListSection.Size.Dynamic} title={badgeBoard} topSeparator={false} />}
      <Pressable {...button} style={styles.row}>
        <View style={styles.badges}>
          {shown.length ? <BadgeList stats={shown} /> : <AnimatedLabel style={styles.text}>{none}</AnimatedLabel>}
        </View>
        <View style={styles.arrow}>
          <ListRightArrow />
        </View>
        <FullScreenLoader inProgress={inProgress} overlayColor={colorTable.colors.white} />
      </Pressable>
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  none: { flex: 1, alignSelf: 'flex-end', textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: white },
  badges: { flex: 1, flexDirection: 'row', padding: SIDE, paddingBottom: 8, overflow: 'hidden' },
  text: { marginBottom: 8, fontSize: 17, color: dark },
  arrow: { marginHorizontal: SIDE },
});
