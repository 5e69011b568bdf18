import type { ComponentType } from 'react';
import { ExampleSheet } from '@/feature/developerTools/components/ExampleSheet';

/** The sheets that features open through their channels, from the bottom to the top. */
export const sheets: readonly ComponentType[] = [ExampleSheet];
