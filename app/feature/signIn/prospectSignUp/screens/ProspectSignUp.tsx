import { LoginBackground } from '@/feature/signIn/login/components/LoginBackground';
import { LoginOverlay } from '@/feature/signIn/login/components/LoginOverlay';
import { SignUp } from '@/feature/signIn/prospectSignUp/components/SignUp';
import { TopBarLogo } from '@/feature/signIn/prospectSignUp/components/TopBarLogo';

/** The first screen of the sign-up for guests. */
export const ProspectSignUp = () => (
  <LoginOverlay>
    <LoginBackground>
      <SignUp TitleComponent={<TopBarLogo height={35} width={112} />} />
    </LoginBackground>
  </LoginOverlay>
);
