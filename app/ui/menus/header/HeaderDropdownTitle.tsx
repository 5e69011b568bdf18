import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { HeaderDropDownMenu, type HeaderMenuProps, type MenuItem } from '@/ui/menus/header/HeaderDropDownMenu';
import { headerDropdownImages } from '@/ui/menus/header/images';
import { HeaderTitle } from '@/ui/navbar/HeaderTitle';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props<Item extends MenuItem> = HeaderMenuProps<Item> & {
  title: string;
  subTitle?: string;
  headerStyle?: StyleProp<ViewStyle>;
};

/** The title of a header. A press opens a menu, in which the user can change what the screen shows. */
export const HeaderDropdownTitle = <Item extends MenuItem>({ title, subTitle, headerStyle, ...menu }: Props<Item>) => {
  const { color } = useTheme().appBar.title;
  return (
    <HeaderDropDownMenu {...menu}>
      <View style={[styles.block, headerStyle]}>
        <View style={styles.line}>
          <HeaderTitle style={styles.title}>{title}</HeaderTitle>
          <Image source={headerDropdownImages.icArrowDown} style={[styles.arrow, { tintColor: color }]} />
        </View>
        {subTitle && <AnimatedLabel style={[styles.subTitle, { color }]}>{subTitle}</AnimatedLabel>}
      </View>
    </HeaderDropDownMenu>
  );
};

const styles = StyleSheet.create({
  block: { alignItems: 'center', marginHorizontal: 16 },
  line: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  title: { paddingHorizontal: 0 },
  arrow: { width: 16, height: 16, marginLeft: 4 },
  subTitle: { fontSize: 12 },
});
