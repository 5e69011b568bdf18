import { lazy, Suspense } from 'react';
import { needCode, untilFetched } from '@/platform/codeFetching/fetchCode';
import type { MapViewProps } from './types';

const NoMap = () => <></>;
const fetchMap = () => needCode('map', () => import('./LeafletMap'));
const LeafletMap = lazy(() => untilFetched(fetchMap).catch(() => ({ default: NoMap })));

/** A map that is drawn here: a town stands for the streets, since no server sends them. */
export const MapView = (props: MapViewProps) => (
  <Suspense>
    <LeafletMap {...props} />
  </Suspense>
);
