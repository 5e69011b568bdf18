import { lazy, Suspense } from 'react';
import { needCode, untilFetched } from '@/platform/codeFetching/fetchCode';
import type { MapViewProps } from './types';

const NoMap = () => <></>;
const fetchMap = () => needCode('map', () => import('./LeafletMap'));
const LeafletMap = lazy(() => untilFetched(fetchMap).catch(() => ({ default: NoMap })));

/** A map of an invented town, because there is no map server for browsers. */
export const MapView = (props: MapViewProps) => (
  <Suspense>
    <LeafletMap {...props} />
  </Suspense>
);
