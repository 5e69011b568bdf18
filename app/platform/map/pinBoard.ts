import { createContext } from 'react';
import type { Position } from '@/platform/location/location';

export type Pinned = { move: (position: Position) => void; raise: (isSelected: boolean) => void; remove: () => void };
/** Puts an element onto the map around it. The library that does it is fetched with the first map. */
export type Pin = (element: HTMLElement, position: Position) => Pinned;
export const PinBoard = createContext<Pin | undefined>(undefined);
