import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { selectors as navigation, useNavigationListen } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { isSpecialLogin } from '@/core/server/endpoints';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ConfigSelector } from '@/feature/signIn/login/components/ConfigSelector';
import { LoginColumn } from '@/feature/signIn/login/components/LoginColumn';
import { LoginForm } from '@/feature/signIn/login/components/LoginForm';
import { SubmitButton } from '@/feature/signIn/login/components/SubmitButton';
import { areGroupsKnown, isLoginInProgress, loginGroups } from '@/feature/signIn/login/selectors';
import type { LoginForm as FormRecord } from '@/feature/signIn/login/types';
import { alert } from '@/platform/alert/alert';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { isNotEmpty } from '@/ui/inputs/inputValidators';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

type Props = {
  /** Shown above the form. */
  title: ReactNode;
  loginHint?: string;
  signInText?: string;
  forgotPasswordText?: string;
  onSignIn: (form: FormRecord) => void;
  onForgotPassword: (email: string) => void;
  onEmailChange?: (email: string) => void;
  /** Shown below the form. */
  children?: ReactNode;
};

/** A white loading overlay would be too bright on the splash image. */
const overlayColor = WhiteLabel.isCustomThemedApp ? colorTable.colors.modalBackground : undefined;
const { emailHint, fieldMissing, forgotPasswordButton, passwordHint, signInButton } = strings.loginScreen;

/** The login panel that all editions share. */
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
  const [form, setForm] = useState<FormRecord>({ email: '', password: '', groupId: null });
  const groups = useAppSelector((state) => loginGroups(state, form.email));
  const areKnown = useAppSelector((state) => areGroupsKnown(state, form.email));
  const inProgress = useAppSelector(isLoginInProgress);
  const [isChoosingServer, setChoosingServer] = useState(false);
  // The form becomes taller when the row with the businesses appears. `top` keeps the fields above this row in place.
  const hasChoice = groups.length > 1;
  const [top, setTop] = useState(0);

  const screenInFront = useNavigationListen(navigation.currentScreenName);
  const lookAgain = useEffectEvent(() => {
    if (form.email && !areKnown) onEmailChange?.(form.email);
  });
  // The screen for resetting the password may look up another email address. So when the user returns, look up the address in
  // this form again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect must run when the screen in front changes
  useEffect(() => lookAgain(), [screenInFront]);

  const change = (changed: FormRecord) => {
    setForm(changed);
    if (changed.email !== form.email) onEmailChange?.(changed.email);
  };
  const signIn = () => {
    Keyboard.dismiss();
    if (isSpecialLogin(form.email, form.password)) return setChoosingServer(true);
    if (!isNotEmpty(form.email) || !form.password) return alert.show({ message: fieldMissing });
    onSignIn(form);
  };

  return (
    <View style={styles.panel}>
      <LoginColumn style={hasChoice && { justifyContent: 'flex-start', paddingTop: top }}>
        <View onLayout={({ nativeEvent }) => hasChoice || setTop(nativeEvent.layout.y)}>{title}</View>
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
      </LoginColumn>
      <FullScreenLoader inProgress={inProgress} overlayColor={overlayColor} />
      {isChoosingServer && <ConfigSelector onDone={() => setChoosingServer(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1 },
  forgotPassword: { fontWeight: '500' },
});
