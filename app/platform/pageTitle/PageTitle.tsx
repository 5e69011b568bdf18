import type { ReactNode } from 'react';

export type PageTitleProps = {
  children: ReactNode;
  /** Returns the title for a screen without a heading. */
  getDefault: () => string | undefined;
};

/** Wraps the app's screens. In browsers it sets the page's title to that of the front screen. */
export const PageTitle = ({ children }: PageTitleProps) => children;
