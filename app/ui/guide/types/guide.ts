import type { ReactElement } from 'react';
import type { ImageSourcePropType, LayoutRectangle } from 'react-native';
import type * as names from '@/ui/guide/types/names';

export type GuideName = (typeof names)[keyof typeof names];

/** What a screen says of the control that a hint is about. Each hint takes of it what it needs. */
export type GuideConfig = {
  /** In window coordinates. `pageX` and `pageY` are those of a measurement on the page. */
  triggerLayout?: LayoutRectangle & { pageX?: number; pageY?: number };
  icon?: GuideIcon;
  placement?: GuidePlacement;
  buttonLabel?: string;
  onOpen?: () => void;
  onClose?: () => void;
};
export type GuideRequest = { name: GuideName; config?: GuideConfig };

/** A picture, or something ready to be drawn, such as a user's photo. */
export type GuideIcon = ImageSourcePropType | ReactElement;
/** The side of the control on which the bubble lies. */
export type GuidePlacement = 'top' | 'bottom';

/** One bubble. */
export type GuideStep = {
  id: string;
  triggerLayout: LayoutRectangle;
  text: string;
  buttonLabel: string;
  icon?: GuideIcon;
  /** Left out, the bubble lies where there is room. */
  placement?: GuidePlacement;
  /** The bubble points at nothing. */
  hideAnchor?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
};

/**
 * The hints that each user of this device has seen, by user id and name; the value says that it isn't to be shown. Filled
 * when a hint's last button is pressed, emptied at sign-out.
 */
export type GuideState = Record<number, { [Name in GuideName]?: false }>;

declare module '@/core/store/state' {
  interface RootState {
    guide: GuideState;
  }
}
