import { divIcon, GridLayer, type LeafletMap as Leaflet, map as makeMap, marker } from 'leaflet';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { Position } from '@/platform/location/location';
import { isMotionReduced } from '@/platform/motion/motion';
import { drawGround, SQUARE } from './ground';
import { MapPin } from './MapPin';
import { type Pin, PinBoard } from './pinBoard';
import type { MapViewProps, Region } from './types';

/** The parts of the library's style sheet that the app needs. The whole file would be in every user's first download. */
const styles = `
.leaflet-container { overflow: hidden; position: absolute; inset: 0; z-index: 0; background: #F1EFE9; outline-offset: -2px }
.leaflet-pane, .leaflet-tile, .leaflet-marker-icon, .leaflet-tile-container, .leaflet-zoom-box { position: absolute; left: 0; top: 0 }
.leaflet-container, .leaflet-tile, .leaflet-marker-icon { user-select: none; -webkit-user-drag: none }
.leaflet-pane { z-index: 400 } .leaflet-tile-pane { z-index: 200 } .leaflet-marker-pane { z-index: 600 }
.leaflet-tile { visibility: hidden } .leaflet-tile-loaded { visibility: inherit }
.leaflet-control-container { display: none }
.leaflet-touch-zoom, .leaflet-touch-drag.leaflet-touch-zoom { touch-action: none }
.leaflet-grab { cursor: grab } .leaflet-dragging .leaflet-grab { cursor: grabbing }
.leaflet-zoom-animated { transform-origin: 0 0 }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform .25s cubic-bezier(0, 0, .25, 1); will-change: transform }
.leaflet-pan-anim .leaflet-tile { transition: none }
`;

class Ground extends GridLayer {
  createTile(at: { x: number; y: number; z: number }) {
    const tile = document.createElement('canvas');
    const sharpness = Math.max(1, globalThis.devicePixelRatio);
    tile.width = SQUARE * sharpness;
    tile.height = SQUARE * sharpness;
    const canvas = tile.getContext('2d');
    canvas?.scale(sharpness, sharpness);
    if (canvas) drawGround(canvas, at);
    return tile;
  }
}

const boxOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region) => {
  const [up, aside] = [latitudeDelta / 2, longitudeDelta / 2];
  return [
    [latitude - up, longitude - aside],
    [latitude + up, longitude + aside],
  ] as [[number, number], [number, number]];
};

const Dot = () => (
  <div
    style={{
      width: 16,
      height: 16,
      borderRadius: 11,
      border: '3px solid white',
      background: '#357BCE',
      boxShadow: '0 0 0 10px rgba(64, 148, 247, .2), 0 1px 4px rgba(0, 0, 0, .4)',
    }}
  />
);

const OwnPosition = () => {
  const [position, setPosition] = useState<Position>();
  useEffect(() => {
    const { geolocation } = navigator;
    const watch = geolocation?.watchPosition(
      ({ coords }) => setPosition({ latitude: coords.latitude, longitude: coords.longitude }),
      () => undefined,
    );
    return () => geolocation?.clearWatch(watch);
  }, []);
  return (
    position && (
      <MapPin position={position} anchor="middle" label="You are here">
        <Dot />
      </MapPin>
    )
  );
};

const LeafletMap = ({ ref, region, isStill = false, showsOwnPosition, onPress, children }: MapViewProps) => {
  const element = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<Leaflet>();
  const showFirst = useEffectEvent((made: Leaflet) => made.fitBounds(boxOf(region), { animate: false }));
  const press = useEffectEvent(() => onPress?.());

  useEffect(() => {
    if (!element.current) return;
    const isMoving = !isStill;
    const made = makeMap(element.current, {
      zoomControl: false,
      attributionControl: false,
      zoomSnap: 0.25,
      minZoom: 9,
      maxZoom: 18,
      dragging: isMoving,
      touchZoom: isMoving,
      scrollWheelZoom: isMoving,
      doubleClickZoom: isMoving,
      boxZoom: false,
      keyboard: isMoving,
      zoomAnimation: !isMotionReduced(),
    });
    showFirst(made);
    new Ground({ tileSize: SQUARE }).addTo(made);
    made.on('click', ({ originalEvent }) => {
      // The map gets a press before the pin does, so ignore presses on pins.
      if (!(originalEvent.target as Element).closest('.leaflet-marker-icon')) press();
    });
    const resizes = new ResizeObserver(() => made.invalidateSize());
    resizes.observe(element.current);
    setMap(made);
    return () => {
      resizes.disconnect();
      made.remove();
      setMap(undefined);
    };
  }, [isStill]);

  useImperativeHandle(
    ref,
    () => ({
      moveTo: (next) =>
        isMotionReduced()
          ? map?.fitBounds(boxOf(next), { animate: false })
          : map?.flyToBounds(boxOf(next), { duration: 0.6 }),
    }),
    [map],
  );

  const [pin, setPin] = useState<{ act: Pin }>();
  useEffect(() => {
    if (!map) return setPin(undefined);
    const act: Pin = (html, { latitude, longitude }) => {
      const icon = divIcon({ className: '', html, iconSize: [0, 0] });
      const made = marker([latitude, longitude], { icon, keyboard: false, interactive: false });
      made.addTo(map);
      // Dragging the map by a pin doesn't count as a press on the pin.
      const ignore = (event: Event) => map.dragging.moved() && event.stopPropagation();
      html.addEventListener('click', ignore, true);
      return {
        move: (to) => void made.setLatLng([to.latitude, to.longitude]),
        raise: (isSelected) => void made.setZIndexOffset(isSelected ? 10_000 : 0),
        remove: () => {
          html.removeEventListener('click', ignore, true);
          made.remove();
        },
      };
    };
    setPin({ act });
  }, [map]);

  return (
    <>
      <style>{styles}</style>
      <div ref={element} />
      {pin && (
        <PinBoard value={pin.act}>
          {children}
          {showsOwnPosition && <OwnPosition />}
        </PinBoard>
      )}
    </>
  );
};
export default LeafletMap;
