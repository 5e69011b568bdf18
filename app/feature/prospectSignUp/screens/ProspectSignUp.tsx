import { LoginBackground } from '@/feature/login/components/LoginBackground';
import { LoginOverlay } from '@/feature/login/components/LoginOverlay';
import { TOSButton } from '@/feature/login/components/TOSButton';
import { SignUp } from '@/feature/prospectSignUp/components/SignUp';
import { TopBarLogo } from '@/feature/prospectSignUp/components/TopBarLogo';

/** Where a guest begins to sign up. */
export const ProspectSignUp = () => (
  <LoginOverlay>
    <LoginBackground>
      <SignUp TitleComponent={<TopBarLogo height={35} width={112} />} />
      <TOSButton anchorBottom />
    </LoginBackground>
  </LoginOverlay>
);
