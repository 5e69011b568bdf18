import type { ReactNode } from 'react';

/** Around the app's screens. In the browser the page is titled after the one in front. */
export const PageTitle = ({ children }: { children: ReactNode }) => children;
