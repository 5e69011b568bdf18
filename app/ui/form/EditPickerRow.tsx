import { type GestureResponderEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';

type Props = {
  title?: string;
  value?: string;
  /** Returns the text that is shown for the value. */
  formateText?: (value: string) => string;
  valid?: boolean;
  editable?: boolean;
  /** Opens the picker. */
  onPress?: (event: GestureResponderEvent) => void;
  linkButtonStyle?: StyleProp<ViewStyle>;
};

/** A label above a value that the user selects in a picker. */
export const EditPickerRow = ({
  title,
  value = '',
  formateText = (text) => text,
  valid = true,
  editable = true,
  onPress,
  linkButtonStyle,
}: Props) => (
  <InfoWrap>
    <InfoRow>
      <InfoTitle>{title}</InfoTitle>
    </InfoRow>
    <InfoRow style={[styles.row, !valid && styles.clipped]}>
      <LinkButton
        accessibilityLabel={[title, formateText(value)].filter(Boolean).join(', ')}
        disabled={!editable}
        linkButtonStyle={linkButtonStyle}
        linkColors={valid ? undefined : onError}
        onPress={onPress}
        text={formateText(value)}
        textStyle={[styles.text, !valid && styles.invalid]}
      />
    </InfoRow>
  </InfoWrap>
);

const { inputError, white } = colorTable.colors;
const onError = { textColor: white, pressedColor: white, disabledColor: white };
const styles = StyleSheet.create({
  row: { flexShrink: 1, alignItems: 'center' },
  // The text is taller than its row. Without this, its background colour would cover the label.
  clipped: { overflow: 'hidden' },
  text: { minHeight: 36, paddingTop: 8, fontSize: 16, fontWeight: 'normal' },
  invalid: { paddingHorizontal: 6, backgroundColor: inputError },
});
