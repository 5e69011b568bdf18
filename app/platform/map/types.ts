import type { ReactNode, Ref } from 'react';
import type { Position } from '@/platform/location/location';

/** A part of the world: its middle, and how many degrees it spans. */
export type Region = Position & { latitudeDelta: number; longitudeDelta: number };

export type MapHandle = {
  /** Glides to another part of the world. */
  moveTo: (region: Region) => void;
};

/** Fills its parent. Its children are `MapPin`s. */
export type MapViewProps = {
  ref?: Ref<MapHandle>;
  /** What it shows at first. */
  region: Region;
  /** A picture of a place: it can't be moved, turned or zoomed. */
  isStill?: boolean;
  /** Shows where the device is, once the user has allowed it. */
  showsOwnPosition?: boolean;
  /** How far the name of the map's maker stays away from the edges, where it has one. */
  labelInsets?: { bottom: number; right: number };
  /** The map itself was pressed, and no pin. */
  onPress?: () => void;
  children?: ReactNode;
};

export type MapPinProps = {
  position: Position;
  /** What points at the position: the foot of a pin, the middle of a disc. */
  anchor?: 'foot' | 'middle';
  /** What the pin stands for. */
  label: string;
  /** It stands out, and lies over the others. */
  isSelected?: boolean;
  onPress?: () => void;
  /** The picture. */
  children: ReactNode;
};
