import type { ReactNode } from 'react';

export type PageTitleProps = {
  children: ReactNode;
  /** What a screen without a heading is called. */
  getDefault: () => string | undefined;
};

/** Around the app's screens. In the browser the page is titled after the one in front. */
export const PageTitle = ({ children }: PageTitleProps) => children;
