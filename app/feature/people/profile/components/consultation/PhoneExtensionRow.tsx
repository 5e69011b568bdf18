import { Pressable, StyleSheet, type TextInputProps, View } from 'react-native';
import { appendPhoneExtension } from '@/common/profile/phone';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { strings } from '@/core/strings/strings';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

type Props = Omit<TextInputProps, 'value' | 'onChangeText' | 'editable' | 'style'> & {
  title: string;
  phone?: string;
  extension?: string;
  onChangePhone?: (phone: string) => void;
  onChangeExtension?: (extension: string) => void;
  isPhoneValid?: boolean;
  isExtValid?: boolean;
  editable?: boolean;
  isCallable?: boolean;
};

/** Fields for a phone number and its extension. If they are read-only, a press calls the number. */
export const PhoneExtensionRow = ({
  title,
  phone = '',
  extension = '',
  onChangePhone,
  onChangeExtension,
  isPhoneValid = true,
  isExtValid = true,
  editable = true,
  isCallable = true,
  ...input
}: Props) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  const lockedColor = isCallable ? linkColor : grayAluminium;
  const call = () => {
    if (phone) externalLinks.makePhoneCall(appendPhoneExtension(phone, extension));
  };
  const field = (caption: string, value: string, isValid: boolean, onChangeText?: (text: string) => void) => (
    <>
      <InfoTitle error={editable && value !== '' && !isValid}>{caption}</InfoTitle>
      <StyledTextInput
        autoCapitalize="none"
        {...input}
        accessibilityLabel={caption}
        editable={editable}
        onChangeText={onChangeText}
        style={[styles.input, { color: editable ? dark : lockedColor }]}
        value={value}
      />
    </>
  );
  const row = (
    <InfoWrap size={InfoWrap.Size.Small}>
      <View pointerEvents={editable ? 'auto' : 'none'} style={styles.row}>
        <View style={styles.phone}>{field(title, phone, isPhoneValid, onChangePhone)}</View>
        <View style={styles.extension}>
          {field(strings.profile.extension, extension, isExtValid, onChangeExtension)}
        </View>
      </View>
    </InfoWrap>
  );
  if (editable) return row;
  return (
    <Pressable
      accessibilityLabel={[title, phone, extension].filter(Boolean).join(', ')}
      accessibilityRole="button"
      disabled={!isCallable}
      onPress={call}
    >
      {row}
    </Pressable>
  );
};

const { dark, grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  phone: { flex: 6 },
  extension: { flex: 4 },
  input: { minHeight: 37, margin: 0, padding: 0, fontSize: 16 },
});
