/**
 * The clients' floating chat head, which is hidden while `count` is above 0. Written by the head itself, and by the screens
 * that need its place or the room below it.
 */
export type TalkingHeadState = {
  /** Of the screens that don't want it over them. */
  count: number;
  /** Where its box ends on the screen, while no screen has moved it. */
  position: number;
  height?: number;
  /** How far a screen has moved it: down, or up when it is negative. */
  offsetBottom?: number;
};

declare module '@/core/store/state' {
  interface RootState {
    talkingHeadVisibility: TalkingHeadState;
  }
}
