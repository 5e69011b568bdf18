import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { harbrookForgotPassword, harbrookLogin } from '@/feature/signIn/enterprise/actions';
import { LoginPanel } from '@/feature/signIn/login/components/LoginPanel';
import { Enterprise } from '@/feature/signIn/login/enterprise';

const { TYPE } = Enterprise.Harbrook;
const { memberHint, trainerHint, signIn } = strings.enterprise.harbrook.loginScreen;

type Props = { accountType: string; title: ReactNode };

/**
 * The login panel for accounts of the club company. The company identifies its users itself, so the app doesn't look up their
 * businesses.
 */
export function Login({ accountType, title }: Props) {
  const dispatch = useDispatch();
  return (
    <LoginPanel
      loginHint={accountType === TYPE.MEMBER ? memberHint : trainerHint}
      onForgotPassword={() => dispatch(harbrookForgotPassword())}
      onSignIn={(form) => dispatch(harbrookLogin({ ...form, mode: accountType }))}
      signInText={signIn}
      title={title}
    />
  );
}
