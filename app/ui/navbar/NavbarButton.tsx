import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { StyledButton } from '@/ui/buttons/StyledButton';

type Props = { text: string; onPress: () => void; disabled?: boolean; icon?: ImageSourcePropType; testID?: string };

const TextButton = ({ disabled = false, icon, shape, ...rest }: Props & { shape: 'outlined' | 'plain' }) => {
  const { color, disabledColor } = useTheme().appBar.button.text;
  const tint = disabled ? (disabledColor ?? whiteDisabled) : (color ?? white);
  return (
    <StyledButton
      {...rest}
      buttonStyle={[styles.button, styles[shape], { borderColor: tint }]}
      disabled={disabled}
      rightComponent={icon && <Image resizeMode="contain" source={icon} style={[styles.icon, { tintColor: tint }]} />}
      textStyle={[styles.text, { color: tint }]}
    />
  );
};

/** A header item that is an outlined button. */
export const NavbarButton = (props: Props) => <TextButton {...props} shape="outlined" />;
export const NavbarButtonWithoutBorder = (props: Props) => <TextButton {...props} shape="plain" />;

const { transparent, white, whiteDisabled } = colorTable.colors;

const styles = StyleSheet.create({
  button: { minWidth: 50, paddingVertical: 0, paddingHorizontal: 0, backgroundColor: transparent },
  outlined: { height: 26, borderWidth: 1, borderRadius: 6 },
  plain: { minHeight: 26, maxHeight: 32 },
  text: { paddingHorizontal: 6, fontSize: 17, fontWeight: 'bold' },
  icon: { width: 16, height: 16, marginLeft: 6 },
});
