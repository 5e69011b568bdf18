import type { ComponentType } from 'react';
import type { RootState } from '@/core/store/state';

/** A section of the home screen. The list of sections is built outside this folder, because they belong to many features. */
export type HomeSection = {
  name: string;
  Component: ComponentType;
  /** Tells whether to show the section to this user. Without this function, the component itself decides. */
  isShown?: (state: RootState) => boolean;
};
