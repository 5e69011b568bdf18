/*
 * Keeps the email address, the password and the selected business in local state and reports them
 * to the parent as one record. Data runs in a circle: an effect reports the record through
 * `onFormChange`, the parent finds the businesses for that address, and they come back as
 * `groups`, against which the selection is checked on each render. `Row` gives the fields and the
 * business picker the same layout, and both components take their styles from `buildStyles`.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, type TextInput, View } from 'react-native';
import type { GroupListItem } from '@/common/group/types';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import type { Theme } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { loginImages } from '@/feature/signIn/login/components/images';
import type { LoginForm as FormRecord } from '@/feature/signIn/login/types';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /**
   * Receives the whole record once after mounting and again after a change of the address, the
   * password or the valid selection.
   */
  onFormChange: (form: FormRecord) => void;
  /** The businesses of this email address. With several, the user must select one. */
  groups?: GroupListItem[];
  /** Called when the user submits the form from the keyboard. */
  onSubmit?: () => void;
  /**
   * When false, the email field submits the form itself, and the reported password stays an empty
   * string.
   */
  showPasswordInput?: boolean;
  /**
   * Used as placeholder and accessibility label. Without it there is no placeholder, and the label
   * falls back to the general hint.
   */
  loginHint?: string;
  passwordHint?: string;
  /** The initial email address. */
  email?: string;
};

const { chooseBusiness, changeBusiness, emailHint } = strings.loginScreen;

/** The fields that the screens for signing in, signing up and resetting the password share. */
export function LoginForm({
  onFormChange,
  groups = [],
  onSubmit,
  showPasswordInput = true,
  loginHint,
  passwordHint,
  ...start
}: Props) {
  const { styles, input } = useTheme(buildStyles);
  // The prop only seeds the state. A later change of `email` by the parent doesn't overwrite what
  // the user has typed.
  const [email, setEmail] = useState(start.email ?? '');
  const [password, setPassword] = useState('');
  const [chosenId, setChosenId] = useState<number | null>(null);
  const passwordInput = useRef<TextInput>(null);

  // Only an id that is in the current `groups` counts. If 20 was chosen and the list now holds
  // only 10, `find` returns undefined and `groupId` is null in this same render, so the stale id
  // is never reported.
  const business = groups.find(({ id }) => id === chosenId);
  const groupId = business?.id ?? null;
  // Clears the selection if the selected business doesn't belong to the entered email address. The selection stays empty, even
  // if the user enters the former address again.
  if (chosenId !== groupId) setChosenId(groupId);
  // Calls the latest `onFormChange` without making it a dependency of the effect. Parents may pass
  // a new function on each render, and as a dependency it would trigger a report, the parent's
  // state update, another render and so on without end.
  const report = useEffectEvent(onFormChange);
  useEffect(() => report({ email, password, groupId }), [email, password, groupId]);

  // Shared by both text fields. The placeholder colour is the theme's input colour at 0.7 opacity,
  // and the prop is left out if the theme has no such colour.
  const field = {
    autoCapitalize: 'none',
    ...(input.color && { placeholderTextColor: changeOpacity(input.color, 0.7) }),
    style: styles.input,
  } as const;

  // With a password field, the return key in the email field moves the focus on, and `submit`
  // keeps the keyboard open meanwhile. Without one, it closes the keyboard and submits. The picker
  // appears from two businesses on, so for a single one `groupId` stays null.
  return (
    <View style={styles.box}>
      <Row icon={loginImages.user}>
        <StyledTextInput
          {...field}
          accessibilityLabel={loginHint ?? emailHint}
          autoComplete="email"
          keyboardType="email-address"
          onChangeText={setEmail}
          onSubmitEditing={() => (showPasswordInput ? passwordInput.current?.focus() : onSubmit?.())}
          placeholder={loginHint}
          returnKeyType={showPasswordInput ? 'next' : 'go'}
          submitBehavior={showPasswordInput ? 'submit' : 'blurAndSubmit'}
          textContentType="username"
          value={email}
        />
      </Row>
      {showPasswordInput && (
        <Row icon={loginImages.password} isBelow>
          <StyledTextInput
            {...field}
            accessibilityLabel={passwordHint ?? strings.loginScreen.passwordHint}
            autoComplete="current-password"
            onChangeText={setPassword}
            onSubmitEditing={onSubmit}
            placeholder={passwordHint}
            ref={passwordInput}
            returnKeyType="go"
            secureTextEntry
            textContentType="password"
            value={password}
          />
        </Row>
      )}
      {/* The businesses load while the user is typing. Their row is below the fields, so that it doesn't move them. */}
      {groups.length > 1 && (
        <PickerListWithHooks
          data={groups.map(({ id, name }) => ({ value: id, label: name }))}
          defaultValue={groupId}
          name={chooseBusiness}
          onSave={setChosenId}
        >
          <Row icon={loginImages.business} isBelow>
            <AnimatedLabel adjustsFontSizeToFit numberOfLines={1} style={business ? styles.business : styles.choose}>
              {business?.name ?? chooseBusiness}
            </AnimatedLabel>
            {business && <AnimatedLabel style={styles.change}>{changeBusiness}</AnimatedLabel>}
          </Row>
        </PickerListWithHooks>
      )}
    </View>
  );
}

/**
 * One line of the form: an icon, then the content. `isBelow` draws the dividing line at the top,
 * so the first row goes without it.
 */
function Row({ icon, isBelow, children }: { icon: ImageSourcePropType; isBelow?: boolean; children: ReactNode }) {
  const { styles } = useTheme(buildStyles);
  return (
    <View style={[styles.row, isBelow && styles.line]}>
      <Image source={icon} style={styles.icon} />
      {children}
    </View>
  );
}

const { dark, gray, white } = colorTable.colors;
/**
 * `flex: 1` lets the text take the width that the icon and the change label leave over.
 */
const text = { flex: 1, fontSize: 20 } as const;

/**
 * Stands outside the components, so that `LoginForm` and `Row` hand the same function to
 * `useTheme`. Input colours that a theme leaves undefined fall back to a white box, dark text and
 * gray icons.
 */
const buildStyles = (theme: Theme) => {
  const { input, formDivivder } = theme;
  const linkColor = getButtonLinkTextColor(theme);
  return StyleSheet.create({
    box: {
      width: 300,
      maxWidth: '94%',
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: input.border.borderColor,
      backgroundColor: input.backgroundColor ?? white,
    },
    row: { flexDirection: 'row', alignItems: 'center', height: 52, paddingLeft: 14, paddingRight: 8, gap: 10 },
    line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: formDivivder },
    icon: { width: 18, height: 18, tintColor: input.color ?? gray },
    input: { ...text, minWidth: 0, height: '100%', padding: 0, color: input.color ?? dark },
    business: { ...text, color: input.color ?? dark },
    choose: { ...text, color: linkColor },
    change: { fontSize: 14, color: linkColor },
  });
};
