import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import type { IconDefinition } from '@/common/theme/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getAppBarColor, getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { useLargeText } from '@/ui/text/FontScalingProvider';
import { H2, Sp } from '@/ui/text/Typography';

type Props = {
  title: string;
  /** If this is given, the card shows only this value, and no `children`. */
  value?: number | string;
  /** The content of a card without a value. */
  children?: ReactNode;
  icon?: IconDefinition;
  iconSize?: 'large' | 'small';
  onIconPress?: () => void;
  /** Two `half` cards share a row. */
  type?: 'half' | 'full';
};

/** A card with a title and a value, or with several related components. */
export const StatCard = ({ title, value, children, icon, iconSize = 'large', onIconPress, type = 'half' }: Props) => {
  const theme = useTheme();
  const color = getAppBarTitleColor(theme);
  const area = icon && {
    children: (
      <Icon color={color} icon={icon} iconSize={iconSize === 'large' ? IconSize.Medium : IconSize.ExtraSmall} />
    ),
    testID: getTestID(TEST_ID.STAT_CARD.ICON, title),
  };
  return (
    <View
      style={[styles.card, useLargeText() && styles.growing, styles[type], { backgroundColor: getAppBarColor(theme) }]}
    >
      <View style={styles.header}>
        <Sp style={[styles.title, { color }]}>{title}</Sp>
        {area &&
          (onIconPress ? <Touchable {...area} accessibilityLabel={title} onPress={onIconPress} /> : <View {...area} />)}
      </View>
      {value === undefined ? (
        <View style={styles.content}>{children}</View>
      ) : (
        <H2 style={[styles.value, { color }]}>{value}</H2>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    height: 136,
    justifyContent: 'space-between',
    borderWidth: 1,
    // If the screen has the same colour as the card, only the border makes the card visible.
    borderColor: colors.gray[400],
    borderRadius: 16,
  },
  growing: { height: 'auto', minHeight: 136 },
  full: { width: '100%', padding: 16 },
  half: { flexBasis: '40%', flexGrow: 1, marginHorizontal: 6, marginBottom: 12, padding: 12 },
  header: { flexDirection: 'row', justifyContent: 'space-between' },
  title: { width: '70%' },
  value: { marginTop: 8 },
  content: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 8 },
});
