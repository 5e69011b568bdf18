import type { ReactNode, Ref } from 'react';
import type { Position } from '@/platform/location/location';

/** A part of the world: its centre, and its size in degrees. */
export type Region = Position & { latitudeDelta: number; longitudeDelta: number };

export type MapHandle = {
  /** Moves the map to another region, with an animation. */
  moveTo: (region: Region) => void;
};

/** The props of a map that fills its parent. Its children are `MapPin`s. */
export type MapViewProps = {
  ref?: Ref<MapHandle>;
  /** The region that the map shows first. */
  region: Region;
  /** True if the user can't move, turn or zoom the map. */
  isStill?: boolean;
  /** True to show the device's position on the map, as soon as the user has allowed access to it. */
  showsOwnPosition?: boolean;
  /** The distance between the edges and the label of the map's provider, on maps that have one. */
  labelInsets?: { bottom: number; right: number };
  /** Called after a press on the map, but not on a pin. */
  onPress?: () => void;
  children?: ReactNode;
};

export type MapPinProps = {
  position: Position;
  /** The part of the pin that marks the position: the tip of a pin, or the middle of a disc. */
  anchor?: 'foot' | 'middle';
  /** Describes the pin to screen readers. */
  label: string;
  /** Shows the pin above the others. */
  isSelected?: boolean;
  onPress?: () => void;
  /** The picture of the pin. */
  children: ReactNode;
};
