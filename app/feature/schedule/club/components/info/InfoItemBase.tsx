import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import type { IconDefinition } from '@/common/theme/types';
import { Icon } from '@/ui/images/icon/Icon';
import { ListDivider } from '@/ui/list/ListDivider';
import { getButtonLinkTextColor, getMarkColor } from '@/ui/navbar/themeColorGetters';

type Props = {
  /** Without an icon, the row leaves its space empty, so that the texts of all rows are aligned. */
  icon?: IconDefinition;
  children: ReactNode;
};

/** A row in the details of a club. */
export const InfoItemBase = ({ icon, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const theme = useTheme();
  const color = getMarkColor(theme, allowTotalRedesign ? theme.accentColor : getButtonLinkTextColor(theme));
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.icon}>{icon && <Icon color={color} icon={icon} />}</View>
        <View style={styles.content}>{children}</View>
      </View>
      <ListDivider offset={allowTotalRedesign ? 0 : ICON} />
    </View>
  );
};

const ICON = 52;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingRight: 16 },
  icon: { width: ICON, alignItems: 'center' },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
