import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { selectableItemImages } from '@/ui/list/images';
import { SelectableRow, type SelectableRowProps } from '@/ui/list/SelectableRow';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

type Props = SelectableRowProps & { selectedIcon?: ImageSourcePropType; unselectedIcon?: ImageSourcePropType };

/** An option with a check mark at the right if it is selected. */
export const SelectableItem = ({ selectedIcon = selectableItemImages.checked, unselectedIcon, ...row }: Props) => {
  const tintColor = getButtonLinkTextColor(useTheme());
  const source = row.selected ? selectedIcon : unselectedIcon;
  return (
    <SelectableRow
      {...row}
      mark={source && <Image resizeMode="contain" source={source} style={[styles.mark, { tintColor }]} />}
    />
  );
};

const styles = StyleSheet.create({ mark: { width: 22, height: 22, marginLeft: 12 } });
