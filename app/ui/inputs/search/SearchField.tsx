import { type ComponentType, type Ref, type RefObject, useImperativeHandle, useRef, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { leavesFocus } from '@/ui/buttons/leavesFocus';
import { Touchable } from '@/ui/buttons/Touchable';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getReadable } from '@/ui/navbar/themeColorGetters';

export type SearchBarHandle = {
  clear: () => void;
  blur: () => void;
  focus: () => void;
  input: RefObject<TextInput | null>;
  props: SearchBarProps;
};

export type SearchBarProps = TextInputProps & {
  /** For a dark background. */
  dark?: boolean;
  ref?: Ref<SearchBarHandle>;
};

/** The look of a search field. */
type Look = {
  Input: ComponentType<BaseInputProps>;
  images: { search: ImageSourcePropType; clear: ImageSourcePropType };
  /** The background colour of the field, or of the area behind it. */
  ground: string;
  /** The colour of the icons. If it is hard to see on the background, a darker or lighter grey is used instead. */
  iconColor: string;
  /** The colour of the placeholder. Replaced like `iconColor` if it is hard to see. */
  placeholderColor: string;
  frameStyle: StyleProp<ViewStyle>;
  inputStyle: StyleProp<TextStyle>;
};

type Props = SearchBarProps & {
  look: Look;
  /** Shows the clear button also for a text that the parent has set, not only for a typed text. */
  followsValue?: boolean;
};

/** The base of all search fields: an icon, a text field, and a button that clears the text. */
export const SearchField = ({ look, followsValue, ref, ...props }: Props) => {
  const { value, onChangeText, dark, ...rest } = props;
  const { Input, images, ground, frameStyle, inputStyle } = look;
  const input = useRef<TextInput>(null);
  const [hasText, setHasText] = useState(!!value);
  const [seenValue, setSeenValue] = useState(value);
  if (value !== seenValue) {
    setSeenValue(value);
    // If the parent sets a text, the clear button appears. If the parent removes the text, the button stays until the user
    // presses it.
    if (followsValue && value) setHasText(true);
  }

  const change = (text: string) => {
    setHasText(!!text);
    onChangeText?.(text);
  };
  const clear = () => {
    input.current?.clear();
    change('');
  };
  useImperativeHandle(ref, () => ({
    clear,
    blur: () => input.current?.blur(),
    focus: () => input.current?.focus(),
    input,
    props,
  }));

  // The clear button disappears together with the text. If the button had the keyboard focus, the focus moves to the field.
  const isClearFocused = useRef(false);
  const pressClear = () => {
    clear();
    if (isClearFocused.current) input.current?.focus();
  };
  const noteFocus = (isFocused: boolean) => () => {
    isClearFocused.current = isFocused;
  };

  const readable = (color: string) => getReadable(ground, color, grayAluminium, lightGray);
  const iconStyle = [styles.icon, { tintColor: readable(look.iconColor) }];
  return (
    <View accessible={false} style={[styles.frame, frameStyle]}>
      <Image resizeMode="contain" source={images.search} style={[iconStyle, styles.lens]} />
      <Input
        {...rest}
        onChangeText={change}
        placeholderTextColor={readable(look.placeholderColor)}
        ref={input}
        style={[styles.input, inputStyle]}
        testID={TEST_ID.SEARCH_BAR.INPUT}
        underlineColorAndroid="transparent"
        value={value}
      />
      {hasText && (
        <Touchable
          {...leavesFocus}
          accessibilityLabel="Clear"
          hitSlop={12}
          onBlur={noteFocus(false)}
          onFocus={noteFocus(true)}
          onPress={pressClear}
          testID={getTestID(TEST_ID.SEARCH_BAR.CLEAR)}
        >
          <Image resizeMode="contain" source={images.clear} style={iconStyle} />
        </Touchable>
      )}
    </View>
  );
};

const { grayAluminium, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center', marginVertical: 8, paddingHorizontal: 12 },
  icon: { width: 16, height: 16 },
  lens: { marginRight: 8 },
  // The field is as high as the frame around it, so that a touch anywhere in the frame reaches the field.
  input: { flex: 1, alignSelf: 'stretch', minWidth: 0, paddingVertical: 0 },
});
