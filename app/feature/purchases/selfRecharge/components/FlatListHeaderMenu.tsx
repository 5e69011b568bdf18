import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { planBox } from '@/feature/purchases/membership/components/plans/planBox';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { seePlans, upgradePlanDescription, upgradePlanTitle } = strings.selfRechargeStrings;

/** Suggests another membership plan, which may already include these sessions. */
export const FlatListHeaderMenu = () => {
  const dispatch = useDispatch();
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const { ShowMembershipPlanScreenReimagine, ShowMembershipPlansScreen } = RouteNames;
  const open = () =>
    dispatch(navigateTo(allowTotalRedesign ? ShowMembershipPlanScreenReimagine : ShowMembershipPlansScreen));
  return (
    <View style={[planBox.box, styles.row, allowTotalRedesign && planBox.raised]}>
      <View style={styles.texts}>
        <AnimatedLabel style={[planBox.name, allowTotalRedesign && { color: getMarkColor(theme, theme.accentColor) }]}>
          {upgradePlanTitle}
        </AnimatedLabel>
        <AnimatedLabel style={styles.description}>{upgradePlanDescription}</AnimatedLabel>
      </View>
      <LinkButton onPress={open} text={seePlans} textStyle={styles.link} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 4 },
  description: { fontSize: 13, lineHeight: 18, color: colorTable.colors.gray3 },
  link: { fontWeight: 'bold' },
});
