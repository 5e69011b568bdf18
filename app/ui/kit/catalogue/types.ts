import type { ComponentType } from 'react';

/** An entry on the catalogue page. It shows a component in all its kinds, sizes and states. */
export type CatalogueEntry = { title: string; Component: ComponentType };
