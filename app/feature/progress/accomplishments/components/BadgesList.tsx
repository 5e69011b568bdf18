import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { BadgeWithTotal } from '@/feature/progress/accomplishments/components/BadgeWithTotal';
import type { CategoryStats } from '@/feature/progress/accomplishments/types';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Sp } from '@/ui/text/Typography';

const { dark, white } = colorTable.colors;

const NoBadges = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { noBadges } = strings.moreMenu.title;
  return allowTotalRedesign ? (
    <Sp style={{ color: colors.gray[600] }}>{noBadges}</Sp>
  ) : (
    <AnimatedLabel style={styles.text}>{noBadges}</AnimatedLabel>
  );
};

type Props = {
  /** `undefined` until the category is loaded for the first time. */
  data?: CategoryStats;
  onEndReached: () => void;
  onRetry: () => void;
  title?: string;
};

/** The badges of one category, side by side. */
export const BadgesList = ({ data, onEndReached, onRetry, title }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { stats = [], total, inProgress, hasFailed } = data ?? {};
  const heights = allowTotalRedesign ? { minHeight: 20 } : { minHeight: stats.length ? 140 : 50 };
  return (
    <View>
      {!!title &&
        (allowTotalRedesign ? (
          <Sp style={[styles.title, { color: colors.neutral[500] }]}>{title}</Sp>
        ) : (
          <AnimatedLabel style={[styles.title, styles.text]}>{title}</AnimatedLabel>
        ))}
      {data && (
        <View>
          <PagedList
            contentContainerStyle={styles.content}
            data={stats}
            horizontal
            keyExtractor={({ accomplishmentID }) => String(accomplishmentID)}
            ListEmptyComponent={
              <NoContent
                empty={<NoBadges />}
                onRetry={onRetry}
                size="small"
                status={hasFailed && total === undefined ? Status.Error : Status.Success}
              />
            }
            onNextPage={onEndReached}
            renderItem={({ item }) => <BadgeWithTotal item={item} medium withTitle />}
            showsHorizontalScrollIndicator={false}
            style={heights}
          />
          <FullScreenLoader inProgress={inProgress} overlayColor={white} />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  title: { marginTop: 16, marginHorizontal: 16 },
  text: { fontSize: 15, color: dark },
  content: { padding: 16 },
});
