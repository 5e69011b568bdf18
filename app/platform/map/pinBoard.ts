import { createContext } from 'react';
import type { Position } from '@/platform/location/location';

export type Pinned = { move: (position: Position) => void; raise: (isSelected: boolean) => void; remove: () => void };
/** Puts an element on the map around it. The library for that is loaded with the first map. */
export type Pin = (element: HTMLElement, position: Position) => Pinned;
export const PinBoard = createContext<Pin | undefined>(undefined);
