import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useIsDark } from '@/ui/sheets/base/useIsDark';

const { delete: destructiveColor, grayAluminium } = colorTable.colors;

export const SHEET_ICON_SIZE = 24;

export type SheetIconProps = { icon: ImageSourcePropType; destructive?: boolean; spaceBetweenIcons?: boolean };

/** Creates the icon of a sheet's row, for one of the two looks of sheets. */
export const buildSheetIcon =
  (size: number, lightColor: string) =>
  ({ icon, destructive, spaceBetweenIcons }: SheetIconProps) => {
    const color = useIsDark() ? grayAluminium : lightColor;
    return (
      <Image
        resizeMode="contain"
        source={icon}
        style={[
          { width: size, height: size, tintColor: destructive ? destructiveColor : color },
          spaceBetweenIcons && styles.space,
        ]}
      />
    );
  };

export const SheetIcon = buildSheetIcon(SHEET_ICON_SIZE, grayAluminium);

const styles = StyleSheet.create({ space: { marginHorizontal: 5 } });
