import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { TextBoxLimit } from '@/ui/inputs/note/TextBoxLimit';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/screen/screenSize';

type Props = Omit<BaseInputProps, 'children'> & {
  /** The text to start from. From then on the box keeps its own. */
  value?: string;
  containerStyles?: StyleProp<ViewStyle>;
  hideCounter?: boolean;
};

/** The box has its own inner space, the same everywhere. */
const withoutPadding = (style: StyleProp<TextStyle>): TextStyle =>
  Object.fromEntries(Object.entries(StyleSheet.flatten(style) ?? {}).filter(([key]) => !key.startsWith('padding')));

/** A text of several lines, with its length and the most that it may have below. */
export const TextBoxWithCounter = ({ value = '', style, containerStyles, hideCounter, ...rest }: Props) => {
  const [text, setText] = useState(value);
  const { maxLength, onChangeText } = rest;
  return (
    <View style={[styles.container, containerStyles]}>
      <StyledTextInput
        multiline
        {...rest}
        onChangeText={(next) => {
          setText(next);
          onChangeText?.(next);
        }}
        style={[styles.input, withoutPadding(style)]}
        value={text}
      />
      {!!maxLength && !hideCounter && <TextBoxLimit maxLength={maxLength} value={text} />}
    </View>
  );
};

const styles = StyleSheet.create({
  container: { ...column, flexGrow: 1, flexShrink: 1 },
  input: { flexGrow: 1, flexShrink: 1, minHeight: 0, padding: 16, textAlignVertical: 'top' },
});
