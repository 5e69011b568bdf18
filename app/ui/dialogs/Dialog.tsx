import { useState } from 'react';
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { system } from '@/platform/system/system';
import type { AlertRequest, DialogButton, PromptRequest } from '@/ui/dialogs/alertPrompt';
import { useDialogLook } from '@/ui/dialogs/dialogLook';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BaseInput } from '@/ui/inputs/BaseInput';
import { useWritten } from '@/ui/inputs/keyboard/useWritten';
import { useIsOverScreens } from '@/ui/screen/windows';

type Props = { request: AlertRequest | PromptRequest; onClose: () => void };

/**
 * An alert that looks like the platform's own. The native alert has no text field on Android, and none of its buttons can
 * depend on the text.
 */
export const Dialog = ({ request, onClose }: Props) => {
  const { title, message, callbackOrButtons } = request;
  const prompt = 'validator' in request ? request : undefined;
  const [text, setText] = useState(prompt?.defaultValue ?? '');
  const { styles, colors } = useDialogLook();
  // A dialog that belongs to a screen closes with it, for example when a notification opens another screen. So it first asks
  // whether to discard the typed text. A dialog above all screens stays open and needn't ask.
  const isScreen = !useIsOverScreens();
  useUnsaved(() => isScreen && prompt !== undefined && text !== (prompt.defaultValue ?? ''));

  const buttons: readonly DialogButton[] = callbackOrButtons?.length
    ? callbackOrButtons
    : [{ text: strings.dialogs.ok }];
  const isDisabled = ({ disableAble }: DialogButton) => !!disableAble && !prompt?.validator(text);
  const answer = (button: DialogButton) => {
    onClose();
    button.onPress?.(text);
  };
  const answerWritten = useWritten(answer);
  // A prompt closes the keyboard first, so that autocorrection can finish the last word. An alert without a text field leaves
  // the keyboard open, because the user may be typing on the screen behind it.
  const press = prompt ? answerWritten : answer;
  const submit = () => {
    const confirming = buttons.find(({ disableAble }) => disableAble);
    if (confirming && !isDisabled(confirming)) press(confirming);
  };
  const labelColor = (button: DialogButton) => {
    if (isDisabled(button)) return colors.disabled;
    return button.style === 'destructive' ? colors.destructive : colors.accent;
  };

  return (
    <KeyboardAvoidingView behavior={system.isIOS ? 'padding' : undefined} style={place.shade}>
      <View
        accessibilityViewIsModal
        aria-label={title}
        role="alertdialog"
        style={[place.dialog, styles.dialog, { backgroundColor: colors.background }]}
      >
        <ScrollView contentContainerStyle={styles.texts} keyboardShouldPersistTaps="handled" style={place.texts}>
          {!!title && <Text style={[styles.title, { color: colors.text }]}>{title}</Text>}
          {!!message && <Text style={[styles.message, { color: colors.message }]}>{message}</Text>}
          {prompt && (
            <BaseInput
              autoFocus
              accessibilityLabel={title}
              // Prompts ask for names and addresses, where autocorrection is wrong. See `StyledTextInput`.
              autoCorrect={system.isAndroid ? undefined : false}
              keyboardType={prompt.keyboardType}
              onChangeText={setText}
              onSubmitEditing={submit}
              placeholder={prompt.placeholder}
              placeholderTextColor={colors.placeholder}
              style={[styles.field, { color: colors.text, backgroundColor: colors.field, borderColor: colors.line }]}
              value={text}
            />
          )}
        </ScrollView>
        <View style={styles.buttons}>
          {buttons.map((button) => (
            <Pressable
              key={button.text}
              accessibilityRole="button"
              disabled={isDisabled(button)}
              onPress={() => press(button)}
              style={({ pressed }) => [
                styles.button,
                buttons.length > 2 && styles.stacked,
                { borderColor: colors.line },
                pressed && { backgroundColor: colors.pressed },
              ]}
            >
              <Text style={[styles.label, button.style === 'cancel' && styles.cancel, { color: labelColor(button) }]}>
                {button.text}
              </Text>
            </Pressable>
          ))}
        </View>
      </View>
    </KeyboardAvoidingView>
  );
};

const place = StyleSheet.create({
  shade: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
    backgroundColor: colorTable.colors.modalBackground,
  },
  dialog: { maxHeight: '85%', overflow: 'hidden' },
  texts: { flexGrow: 0 },
});
