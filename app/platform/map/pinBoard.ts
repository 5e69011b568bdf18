import { createContext } from 'react';
import type { Position } from '@/platform/location/location';

export type Pinned = { move: (position: Position) => void; raise: (isSelected: boolean) => void; remove: () => void };
/**
 * Adds a pin's element to the map that contains the pin. A context provides this function, because the map library isn't loaded
 * before the first map.
 */
export type Pin = (element: HTMLElement, position: Position) => Pinned;
export const PinBoard = createContext<Pin | undefined>(undefined);
