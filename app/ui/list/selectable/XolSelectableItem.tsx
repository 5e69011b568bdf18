/*
 * Builds an option from `SelectableRow`, with the title and the touchable of the grey lists and a
 * tinted picture as its mark. These three come after the spread props, so a caller's own `mark`,
 * `Title` or `Touchable` is ignored.
 */
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { ListTouchableReimagine } from '@/ui/list/reimagine/ListTouchableReimagine';
import { XolListTitle } from '@/ui/list/reimagine/XolListTitle';
import { SelectableRow, type SelectableRowProps } from '@/ui/list/SelectableRow';
import { listButtonImages } from '@/ui/list/selectable/images';
import { getButtonPrimaryBackgroundColor, getMarkColor } from '@/ui/navbar/themeColorGetters';

type Props = SelectableRowProps & {
  titleStyle?: StyleProp<TextStyle>;
  selectedIcon?: ImageSourcePropType;
  unselectedIcon?: ImageSourcePropType;
};

/** An option on a grey background, with a check mark at the right if it is selected. */
export const XolSelectableItem = ({ selectedIcon = listButtonImages.checkMark, unselectedIcon, ...row }: Props) => {
  const theme = useTheme();
  const tintColor = getMarkColor(theme, getButtonPrimaryBackgroundColor(theme));
  // Without an `unselectedIcon`, an option that isn't selected has no source here. `mark` is then
  // undefined, and no image is rendered for it.
  const source = row.selected ? selectedIcon : unselectedIcon;
  return (
    <SelectableRow
      {...row}
      mark={source && <Image resizeMode="contain" source={source} style={[styles.mark, { tintColor }]} />}
      Title={XolListTitle}
      Touchable={ListTouchableReimagine}
    />
  );
};

const styles = StyleSheet.create({ mark: { width: 22, height: 32, marginLeft: 12 } });
