/*
 * Draws a text, with an icon after it if there is one, as a header button with or without an
 * outline. Both exported buttons pass their props to `TextButton` and differ only in the shape,
 * which selects a style by its name.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ItemTouchable } from '@/ui/navbar/ItemTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; onPress: () => void; disabled?: boolean; icon?: ImageSourcePropType; testID?: string };

const TextButton = ({
  text,
  disabled = false,
  icon,
  shape,
  testID,
  onPress,
}: Props & { shape: 'outlined' | 'plain' }) => {
  const { color, disabledColor } = useTheme().appBar.button.text;
  // One colour serves the border, the text and the icon. A theme may leave its colours out, and
  // then white or its disabled variant is used.
  const tint = disabled ? (disabledColor ?? whiteDisabled) : (color ?? white);
  return (
    <ItemTouchable
      disabled={disabled}
      onPress={onPress}
      testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.STYLED_BUTTON, text)}
    >
      <View style={[styles.button, styles[shape], { borderColor: tint }]}>
        <AnimatedLabel style={[styles.text, { color: tint }]}>{text}</AnimatedLabel>
        {icon && <Image resizeMode="contain" source={icon} style={[styles.icon, { tintColor: tint }]} />}
      </View>
    </ItemTouchable>
  );
};

/** An outlined button in the header. */
export const NavbarButton = (props: Props) => <TextButton {...props} shape="outlined" />;
/**
 * Its height can grow with the text from 26 to 32, while the outlined button is fixed at 26.
 */
export const NavbarButtonWithoutBorder = (props: Props) => <TextButton {...props} shape="plain" />;

/**
 * Read only when a button renders, so it may stand below the components.
 */
const { white, whiteDisabled } = colorTable.colors;

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minWidth: 50, marginHorizontal: 4 },
  outlined: { height: 26, borderWidth: 1, borderRadius: 6 },
  plain: { minHeight: 26, maxHeight: 32 },
  text: { paddingHorizontal: 6, fontSize: 17, fontWeight: 'bold' },
  icon: { width: 16, height: 16, marginLeft: 6 },
});
