import type { ReactNode } from 'react';
import { LoginTheme } from '@/common/theme/edition';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import * as WhiteLabel from '@/common/whiteLabel/selectors';

/** Applies a theme that is readable on the splash image in a business's own edition. */
export const LoginOverlay = ({ children }: { children: ReactNode }) =>
  WhiteLabel.isCustomThemedApp ? <ThemeProvider overlayTheme={LoginTheme}>{children}</ThemeProvider> : children;
