import type { ComponentType } from 'react';
import type { RootState } from '@/core/store/state';

/** A part of a home. The assembly lists them, since they belong to many features. */
export type HomeSection = {
  name: string;
  Component: ComponentType;
  /** What the business, or the user, has to have for it. Left out, the section decides by itself. */
  isShown?: (state: RootState) => boolean;
};
