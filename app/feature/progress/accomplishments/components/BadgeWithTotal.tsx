import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { buildAccomplishmentStatData, typeOfStat } from '@/feature/progress/accomplishments/badgeData';
import {
  AccomplishmentBadge,
  AccomplishmentMediumBadge,
} from '@/feature/progress/accomplishments/components/AccomplishmentBadge';
import type { AccomplishmentStat } from '@/feature/progress/accomplishments/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The gap after each small badge in a row. */
export const ACCOMPLISHMENT_BADGE_MARGIN_RIGHT = 12;

type Props = { item: AccomplishmentStat; medium?: boolean; withTitle?: boolean };

/** An earned badge, with its title if `withTitle` is true. */
export const BadgeWithTotal = ({ item, medium = false, withTitle = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { title = '', ...badge } = buildAccomplishmentStatData(item.type, item);
  const Badge = medium ? AccomplishmentMediumBadge : AccomplishmentBadge;
  const label = strings.accomplishments.badge(title, badge.total ?? badge.streak);
  return (
    <View accessibilityLabel={label} accessible role="img" style={medium ? styles.medium : styles.small}>
      <Badge {...badge} type={typeOfStat(item.type)} />
      {withTitle && !!title && (
        <AnimatedLabel
          style={[styles.title, { color: allowTotalRedesign ? colors.neutral[500] : colorTable.colors.dark }]}
        >
          {title}
        </AnimatedLabel>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  small: { marginRight: ACCOMPLISHMENT_BADGE_MARGIN_RIGHT },
  medium: { width: 90, marginRight: 16 },
  title: { marginTop: 4, fontSize: 13, lineHeight: 16, textAlign: 'center' },
});
