import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';

const { grayText, white } = colorTable.colors;
const [WIDTH, SELECTED_WIDTH] = [34, 46];
const heightOf = (width: number) => (width * 44) / 36;

/** A club on the map. The selected club has the business's colour. */
export const ClubPin = ({ isSelected }: { isSelected: boolean }) => {
  const markColor = getMarkColor(useTheme());
  const width = isSelected ? SELECTED_WIDTH : WIDTH;
  return (
    <View style={styles.place}>
      <Svg height={heightOf(width)} viewBox="0 0 36 44" width={width}>
        <Path
          d="M18 43S34 28 34 17A16 16 0 0 0 2 17c0 11 16 26 16 26z"
          fill={isSelected ? markColor : grayText}
          stroke={white}
          strokeWidth={2}
        />
        <Path
          d="M14 17h8M12 12v10M24 12v10M8.8 14.5v5M27.2 14.5v5"
          stroke={white}
          strokeLinecap="round"
          strokeWidth={2.6}
        />
      </Svg>
    </View>
  );
};

const styles = StyleSheet.create({
  // Every pin has the size of the selected pin. If a pin changed its size, iPhones would show it next to its place.
  place: {
    width: SELECTED_WIDTH,
    height: heightOf(SELECTED_WIDTH),
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
