import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { FieldCaption } from '@/feature/people/myProfile/components/reimagine/FieldCaption';
import { XolLinkButton } from '@/ui/buttons/reimagine/XolLinkButton';
import type { EditPickerRow } from '@/ui/form/EditPickerRow';

type Props = ComponentProps<typeof EditPickerRow> & {
  /** Adds space below the row. */
  marginBottom?: boolean;
};

const neutral = colors.neutral[500];
const linkColors = { textColor: neutral, pressedColor: colors.neutral[400], disabledColor: colors.neutral[200] };

/** A value that is picked instead of typed, with a caption above and a line below. */
export const EditablePickerRow = ({
  title,
  value = '',
  formateText = (text) => text,
  valid = true,
  editable = true,
  onPress,
  linkButtonStyle,
  marginBottom = true,
}: Props) => {
  const text = formateText(value);
  return (
    <View style={marginBottom && styles.space}>
      <FieldCaption>{title}</FieldCaption>
      <View style={[styles.box, !valid && styles.invalid]}>
        <XolLinkButton
          accessibilityLabel={[title, text].filter(Boolean).join(', ')}
          disabled={!editable}
          linkButtonStyle={[styles.button, linkButtonStyle]}
          linkColors={linkColors}
          onPress={onPress}
          text={text}
          textStyle={styles.text}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  space: { marginBottom: 12 },
  box: { borderBottomWidth: 1, borderColor: colors.gray[400] },
  invalid: { backgroundColor: colors.red[100] },
  button: { minHeight: 40, justifyContent: 'flex-start' },
  text: { fontSize: 16, fontWeight: '400' },
});
