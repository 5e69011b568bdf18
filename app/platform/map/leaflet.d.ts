/** Types for the parts of the library that the app uses, since it has none of its own. */
declare module 'leaflet' {
  type Place = [latitude: number, longitude: number];
  type Box = [southWest: Place, northEast: Place];

  export type Layer = { addTo(map: LeafletMap): Layer; remove(): void };
  export type Marker = Layer & { setLatLng(place: Place): Marker; setZIndexOffset(offset: number): Marker };
  export type LeafletMap = {
    fitBounds(box: Box, options?: { animate?: boolean }): void;
    flyToBounds(box: Box, options?: { duration?: number }): void;
    invalidateSize(options?: { pan?: boolean }): void;
    on(event: 'click', act: (event: { originalEvent: MouseEvent }) => void): void;
    off(event: 'click', act: (event: { originalEvent: MouseEvent }) => void): void;
    remove(): void;
    dragging: { moved(): boolean };
  };

  export function map(element: HTMLElement, options: Record<string, boolean | number>): LeafletMap;
  export function marker(place: Place, options: { icon: object; keyboard: boolean; interactive: boolean }): Marker;
  export function divIcon(options: { className: string; html: HTMLElement; iconSize?: [number, number] }): object;

  type Coordinates = { x: number; y: number; z: number };
  type GridOptions = { tileSize?: number; updateWhenZooming?: boolean };
  /** Subclasses draw the map, tile by tile. */
  export class GridLayer {
    constructor(options?: GridOptions);
    createTile(at: Coordinates): HTMLElement;
    addTo(map: LeafletMap): this;
  }
}
