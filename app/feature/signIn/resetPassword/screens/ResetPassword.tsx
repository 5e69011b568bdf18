import { useState } from 'react';
import { Animated, Keyboard, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { getParamsFromProps } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { Theme } from '@/common/theme/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { checkMultipleGroups, resetPassword } from '@/feature/signIn/login/actions';
import { LoginBackground } from '@/feature/signIn/login/components/LoginBackground';
import { LoginForm } from '@/feature/signIn/login/components/LoginForm';
import { LoginOverlay } from '@/feature/signIn/login/components/LoginOverlay';
import { SubmitButton } from '@/feature/signIn/login/components/SubmitButton';
import { useKeyboardLift } from '@/feature/signIn/login/components/useKeyboardLift';
import { loginGroups } from '@/feature/signIn/login/selectors';
import type { LoginForm as FormRecord } from '@/feature/signIn/login/types';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { getButtonLinkTextColor, getTextColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { route?: { params?: { email?: string } } };

const { title, description, submitButton } = strings.resetPasswordScreen;

/** The screen that sends a link for setting a new password. With several businesses, the user selects one. */
export const ResetPassword = (props: Props) => (
  <LoginOverlay>
    <ResetPanel email={getParamsFromProps(props)?.email ?? ''} />
  </LoginOverlay>
);

function ResetPanel({ email }: { email: string }) {
  const dispatch = useDispatch();
  const { styles } = useTheme(buildStyles);
  const [form, setForm] = useState<FormRecord>({ email, password: '', groupId: null });
  const groups = useAppSelector((state) => loginGroups(state, form.email));
  const marginBottom = useKeyboardLift();

  const change = (changed: FormRecord) => {
    setForm(changed);
    if (changed.email !== form.email) dispatch(checkMultipleGroups(changed.email));
  };
  const submit = () => {
    Keyboard.dismiss();
    dispatch(resetPassword(form.email, form.groupId ?? groups[0]?.id ?? null));
  };

  return (
    <LoginBackground>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton style={styles.back} />,
          headerTransparent: true,
          hideCenter: true,
        })}
      />
      <Animated.View style={[styles.panel, { marginBottom }]}>
        <ScrollView contentContainerStyle={styles.column}>
          <AnimatedLabel accessibilityRole="header" style={styles.title}>
            {title}
          </AnimatedLabel>
          <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>
          <LoginForm
            email={email}
            groups={groups}
            loginHint={strings.loginScreen.emailHint}
            onFormChange={change}
            onSubmit={submit}
            showPasswordInput={false}
          />
          <SubmitButton groupId={form.groupId} groups={groups} onPress={submit} text={submitButton} />
        </ScrollView>
      </Animated.View>
    </LoginBackground>
  );
}

const buildStyles = (theme: Theme) => {
  const color = getTextColor(theme, colorTable.colors.lightBlue);
  return StyleSheet.create({
    // Uses the colour of links, because the background colour of the buttons isn't visible on a dark splash image.
    back: { tintColor: getButtonLinkTextColor(theme) },
    panel: { flex: 1 },
    column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, paddingBottom: 64 },
    title: { fontSize: 36, textAlign: 'center', color },
    description: { width: 300, maxWidth: '94%', fontSize: 14, lineHeight: 20, textAlign: 'center', color },
  });
};
