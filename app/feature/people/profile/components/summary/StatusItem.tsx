import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { LinkButton, type LinkButtonProps } from '@/ui/buttons/LinkButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ItemValue } from '@/ui/list/ItemValue';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { getIconColor } from '@/ui/navbar/themeColorGetters';

type Props = {
  icon: ImageSourcePropType;
  title: string;
  value?: string;
  /** A link at the end of the row. */
  action?: Pick<LinkButtonProps, 'text' | 'onPress' | 'icon' | 'iconStyle' | 'linkColors'>;
  /** If false, the icon keeps its own colours. */
  useThemeColor?: boolean;
};

/** A row with one detail of a client. */
export const StatusItem = ({ icon, title, value, action, useThemeColor = true }: Props) => {
  const tintColor = getIconColor(useTheme());
  return (
    <>
      <ListItem size={ListItem.Size.Settings}>
        <View style={styles.row}>
          <Image resizeMode="contain" source={icon} style={[styles.icon, useThemeColor && { tintColor }]} />
          <View style={styles.title}>
            <ListTitle>{title}</ListTitle>
          </View>
          <ItemValue noMargin text={value} />
          {action && (
            <LinkButton
              {...action}
              accessibilityLabel={`${title}, ${action.text}`}
              testID={getTestID(TEST_ID.CLIENT_PROFILE.STATUS_ITEM.BUTTON, `${title}-${action.text}`)}
              textStyle={styles.action}
            />
          )}
        </View>
      </ListItem>
      <ListDivider offset={56} />
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24, marginRight: 16 },
  title: { flex: 1, marginRight: 8 },
  action: { fontSize: 16, fontWeight: '400' },
});
