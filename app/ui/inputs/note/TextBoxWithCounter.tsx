import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { TextBoxLimit } from '@/ui/inputs/note/TextBoxLimit';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/screen/screenSize';

type Props = Omit<BaseInputProps, 'children'> & {
  /** The initial text. Later changes of this prop are ignored. */
  value?: string;
  containerStyles?: StyleProp<ViewStyle>;
  hideCounter?: boolean;
};

/** Removes all padding from a style, because every text box has the same padding. */
const withoutPadding = (style: StyleProp<TextStyle>): TextStyle =>
  Object.fromEntries(Object.entries(StyleSheet.flatten(style) ?? {}).filter(([key]) => !key.startsWith('padding')));

/** A text field with several lines. Below it are the length of the text and its limit. */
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
