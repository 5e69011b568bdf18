import type { ComponentType } from 'react';
import type { RootState } from '@/core/store/state';

/** A section of the home screen. The list of sections is built outside this folder, because they belong to many features. */
export type HomeSection = {
  name: string;
  Component: ComponentType;
  /** Decides whether the business and the user have this section. Without it, the section decides for itself. */
  isShown?: (state: RootState) => boolean;
};
