import { useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import Animated, { Easing, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

type Props = { comment: string; isKeyboardUp: boolean; onChange: (comment: string) => void };

const { addComment, comment: label, commentHint, editComment } = strings.exertion;
const easing = { duration: 250, easing: Easing.out(Easing.ease) };

/** The field for a comment. It looks like plain text until the user edits it, and grows while the keyboard is open. */
export const ExertionComment = ({ comment, isKeyboardUp, onChange }: Props) => {
  const input = useRef<TextInput>(null);
  const [isWriting, setWriting] = useState(false);
  const room = useAnimatedStyle(() => ({ minHeight: withTiming(isKeyboardUp ? 128 : 72, easing) }), [isKeyboardUp]);
  return (
    <>
      <Animated.View style={[styles.area, isWriting && styles.written, room]}>
        <StyledTextInput
          accessibilityLabel={label}
          maxLength={500}
          multiline
          onBlur={() => setWriting(false)}
          onChangeText={onChange}
          onFocus={() => setWriting(true)}
          placeholder={commentHint}
          ref={input}
          style={[styles.input, { textAlign: isWriting ? 'left' : 'center' }]}
          value={comment}
        />
      </Animated.View>
      {!isWriting && <LinkButton onPress={() => input.current?.focus()} text={comment ? editComment : addComment} />}
    </>
  );
};

const { dark, divider, transparent, white } = colorTable.colors;

const styles = StyleSheet.create({
  area: { width: '100%', marginBottom: 12, borderWidth: 1, borderRadius: 12, borderColor: transparent },
  written: { borderColor: divider, backgroundColor: white },
  input: { flex: 1, padding: 12, fontSize: 17, lineHeight: 23, textAlignVertical: 'top', color: dark },
});
