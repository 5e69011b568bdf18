import type { ReactElement } from 'react';
import type { ImageSourcePropType, LayoutRectangle } from 'react-native';
import type * as names from '@/ui/guide/types/names';

export type GuideName = (typeof names)[keyof typeof names];

/** Describes the component that a hint points at. Each hint uses only the fields that it needs. */
export type GuideConfig = {
  /**
   * The component's position and size, in window coordinates. If `pageX` and `pageY` are given, some hints use them instead of
   * `x` and `y`.
   */
  triggerLayout?: LayoutRectangle & { pageX?: number; pageY?: number };
  icon?: GuideIcon;
  placement?: GuidePlacement;
  buttonLabel?: string;
  onOpen?: () => void;
  onClose?: () => void;
};
export type GuideRequest = { name: GuideName; config?: GuideConfig };

/** An image, or an element such as a user's photo. */
export type GuideIcon = ImageSourcePropType | ReactElement;
/** The side of the component where the bubble appears. */
export type GuidePlacement = 'top' | 'bottom';

/** One bubble of a hint. */
export type GuideStep = {
  id: string;
  triggerLayout: LayoutRectangle;
  text: string;
  buttonLabel: string;
  icon?: GuideIcon;
  /** Without it the bubble appears where there is room. */
  placement?: GuidePlacement;
  /** Draws the bubble without the marker that points at the component. */
  hideAnchor?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
};

/**
 * Stores which hints the users of this device have already seen, by user id and hint name. `false` means that the hint isn't
 * shown again. It is set when the user presses the hint's last button. All entries are deleted at sign-out.
 */
export type GuideState = Record<number, { [Name in GuideName]?: false }>;

declare module '@/core/store/state' {
  interface RootState {
    guide: GuideState;
  }
}
