import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { isEmail } from '@/ui/inputs/inputValidators';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Cp } from '@/ui/text/Typography';

const Fields = () => {
  const [email, setEmail] = useState('mia@example');
  return (
    <View style={styles.column}>
      <StyledTextInput placeholder="First name" style={styles.field} />
      <StyledTextInput defaultValue="secret" secureTextEntry style={styles.field} />
      <StyledTextInput defaultValue="Can't be changed" editable={false} style={[styles.field, styles.locked]} />
      <StyledTextInput keyboardType="email-address" onChangeText={setEmail} style={styles.field} value={email} />
      {!isEmail(email) && <Cp style={{ color: colors.red[600] }}>Enter a full e-mail address</Cp>}
    </View>
  );
};

const Notes = () => (
  <StyledTextInput multiline placeholder="Grows with its text" style={[styles.field, styles.notes]} />
);

const bold = { fontWeight: 'bold', color: colors.blue[600] } as const;

const Mentions = () => {
  const [text, setText] = useState('Great work @Clara, see you and @Ben on Friday!');
  return (
    <StyledTextInput
      multiline
      onChangeText={setText}
      placeholder="Write a message, mention someone with @"
      style={[styles.field, styles.notes]}
      textRenderer={(value) => (
        <AnimatedLabel>
          {value.split(/(@\w+)/).map((part, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a part
            <AnimatedLabel key={i} style={part.startsWith('@') && bold}>
              {part}
            </AnimatedLabel>
          ))}
        </AnimatedLabel>
      )}
      value={text}
    />
  );
};

const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: 16 },
  field: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray[500],
    backgroundColor: colors.white,
    color: colors.neutral[500],
    fontSize: 17,
    lineHeight: 22,
  },
  locked: { backgroundColor: colors.gray[200], color: colors.neutral[400] },
  notes: { maxHeight: 120, marginHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Text fields', Component: Fields },
  { title: 'Several lines', Component: Notes },
  { title: 'Drawn parts', Component: Mentions },
];
