import { lazy, Suspense } from 'react';
import type { MapViewProps } from './types';

const LeafletMap = lazy(() => import('./LeafletMap'));

/** A map that is drawn here: a town stands for the streets, since no server sends them. */
export const MapView = (props: MapViewProps) => (
  <Suspense>
    <LeafletMap {...props} />
  </Suspense>
);
