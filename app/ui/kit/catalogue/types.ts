import type { ComponentType } from 'react';

/** One component on the catalogue page, live, in all its kinds, sizes and states. */
export type CatalogueEntry = { title: string; Component: ComponentType };
