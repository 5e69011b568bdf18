import type { ReactNode } from 'react';
import { LoginTheme } from '@/common/theme/edition';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import * as WhiteLabel from '@/common/whiteLabel/selectors';

/** Lets its children be read on the splash picture, which the login screens of a business's own edition stand on. */
export const LoginOverlay = ({ children }: { children: ReactNode }) =>
  WhiteLabel.isCustomThemedApp ? <ThemeProvider overlayTheme={LoginTheme}>{children}</ThemeProvider> : children;
