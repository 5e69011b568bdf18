import { useContext } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { system } from '@/platform/system/system';
import { PureButton, type PureButtonProps } from '@/ui/buttons/PureButton';
import { useWritten } from '@/ui/inputs/keyboard/useWritten';
import { TOUCH } from '@/ui/navbar/appBarLayout';
import { MainSideContext, useDisabledInteraction } from '@/ui/navbar/headerContext';

type Props = PureButtonProps & {
  /** Shows "SAVE" as "Save". */
  capitalize?: boolean;
  disableInteraction?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
};

export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** A header item with a text. */
export const NavbarText = ({
  text = '',
  capitalize = true,
  disabled,
  disableInteraction,
  onLayout,
  style,
  ...rest
}: Props) => {
  const isDisabled = useDisabledInteraction(disableInteraction) || disabled;
  const isMain = useContext(MainSideContext);
  const { color, disabledColor } = useTheme().appBar.button.text;
  return (
    <View onLayout={onLayout} style={styles.space}>
      <PureButton
        textColor={isDisabled ? disabledColor : color}
        textSize={system.isAndroid ? 20 : 17}
        textWeight={isMain ? '700' : undefined}
        {...rest}
        disabled={isDisabled}
        style={[styles.text, style]}
        text={capitalize ? capitalizeFirstLetter(text) : text}
      />
    </View>
  );
};

/**
 * The main button of a screen's header, such as "Save". If a text field has the focus, `onPress` is called only after the field
 * has passed on its last autocorrection.
 */
export const PrimaryText = ({ onPress, ...rest }: Omit<Props, 'textWeight'>) => (
  <NavbarText {...rest} onPress={useWritten(onPress)} textWeight="700" />
);

const styles = StyleSheet.create({ space: { paddingHorizontal: 8 }, text: { lineHeight: TOUCH } });
