import { LoginBackground } from '@/feature/signIn/login/components/LoginBackground';
import { LoginOverlay } from '@/feature/signIn/login/components/LoginOverlay';
import { SignUp } from '@/feature/signIn/prospectSignUp/components/SignUp';
import { TopBarLogo } from '@/feature/signIn/prospectSignUp/components/TopBarLogo';

/** Where a guest begins to sign up. */
export const ProspectSignUp = () => (
  <LoginOverlay>
    <LoginBackground>
      <SignUp TitleComponent={<TopBarLogo height={35} width={112} />} />
    </LoginBackground>
  </LoginOverlay>
);
