import type { ComponentType } from 'react';

/** The sheets that features open through their channels, from the bottom to the top. */
export const sheets: readonly ComponentType[] = [];
