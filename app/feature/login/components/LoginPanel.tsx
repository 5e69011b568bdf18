/*
 * Draws the login form with its buttons and keeps the typed values in local state. Each edit
 * arrives in `change`, and `signIn` reads the state when the user submits from the form or the
 * button. The caller decides through callbacks what signing in and a forgotten password lead to.
 * The store supplies only the list of businesses and the progress flag.
 */
import { type ReactNode, useState } from 'react';
import { Animated, Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { isSpecialLogin } from '@/core/server/endpoints';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ConfigSelector } from '@/feature/login/components/ConfigSelector';
import { LoginForm } from '@/feature/login/components/LoginForm';
import { SubmitButton } from '@/feature/login/components/SubmitButton';
import { useNoticeHeight } from '@/feature/login/components/TOSButton';
import { useKeyboardLift } from '@/feature/login/components/useKeyboardLift';
import { isLoginInProgress, loginGroups } from '@/feature/login/selectors';
import type { LoginForm as FormRecord } from '@/feature/login/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

type Props = {
  /** Above the form. */
  title: ReactNode;
  /**
   * Each of these three texts falls back to the general login strings when it is left out or
   * undefined.
   */
  loginHint?: string;
  signInText?: string;
  forgotPasswordText?: string;
  onSignIn: (form: FormRecord) => void;
  onForgotPassword: (email: string) => void;
  onEmailChange?: (email: string) => void;
  /** Below the form. */
  children?: ReactNode;
};

/** On the splash picture, a white one would glare. */
const overlayColor = WhiteLabel.isCustomThemedApp ? colorTable.colors.modalBackground : undefined;
const { emailHint, forgotPasswordButton, passwordHint, signInButton } = strings.loginScreen;

/** What the login screens of all editions have in common. It keeps clear of the keyboard and of the terms notice. */
export function LoginPanel({
  title,
  loginHint = emailHint,
  signInText = signInButton,
  forgotPasswordText = forgotPasswordButton,
  onSignIn,
  onForgotPassword,
  onEmailChange,
  children,
}: Props) {
  const groups = useAppSelector(loginGroups);
  const inProgress = useAppSelector(isLoginInProgress);
  const [form, setForm] = useState<FormRecord>({ email: '', password: '', groupId: null });
  // The server selector is mounted only while this is true, and its `onDone` sets it back.
  const [isChoosingServer, setChoosingServer] = useState(false);
  // This height is the least bottom margin. With a notice of 40, the margin stays 40 while the
  // lift goes from 0 to 40, and then equals the lift: a keyboard of 300 gives 300. The third point
  // of the ranges is needed for that, because the interpolation continues the slope of its last
  // segment, and without it the margin would stay at 40.
  const notice = useNoticeHeight();
  // The keyboard covers the notice.
  const marginBottom = useKeyboardLift().interpolate({
    inputRange: [0, notice, notice + 1],
    outputRange: [notice, notice, notice + 1],
  });

  const change = (changed: FormRecord) => {
    setForm(changed);
    // `form` still holds this render's values after `setForm`, so the new e-mail is compared with
    // the old one. A change of password or business alone isn't reported.
    if (changed.email !== form.email) onEmailChange?.(changed.email);
  };
  const signIn = () => {
    // Hiding the keyboard also brings the margin back down to the height of the notice.
    Keyboard.dismiss();
    // Checked before `onSignIn`, so that such a pair opens the server selector and doesn't reach
    // the caller.
    if (isSpecialLogin(form.email, form.password)) setChoosingServer(true);
    else onSignIn(form);
  };

  return (
    // The terms notice lies below, and can be pressed until the loader covers it.
    <View pointerEvents="box-none" style={styles.panel}>
      <Animated.View style={[styles.panel, { marginBottom }]}>
        <ScrollView contentContainerStyle={styles.column} keyboardShouldPersistTaps="handled">
          {title}
          <LoginForm
            groups={groups}
            loginHint={loginHint}
            onFormChange={change}
            onSubmit={signIn}
            passwordHint={passwordHint}
          />
          <SubmitButton groupId={form.groupId} groups={groups} onPress={signIn} text={signInText} />
          <LinkButton
            onPress={() => onForgotPassword(form.email)}
            text={forgotPasswordText}
            textStyle={styles.forgotPassword}
          />
          {children}
        </ScrollView>
      </Animated.View>
      <FullScreenLoader inProgress={inProgress} overlayColor={overlayColor} />
      {isChoosingServer && <ConfigSelector onDone={() => setChoosingServer(false)} />}
    </View>
  );
}

/**
 * `flexGrow` lets the column fill the scroll view, so short content is centred and longer content
 * still scrolls.
 */
const styles = StyleSheet.create({
  panel: { flex: 1 },
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, paddingVertical: 24 },
  forgotPassword: { fontWeight: '500' },
});
