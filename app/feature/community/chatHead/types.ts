/**
 * The clients' floating chat head, which is hidden while `count` is above 0. The head itself changes this state, and so do
 * screens that need its place or the space below it.
 */
export type TalkingHeadState = {
  /** The number of components that hide the chat head. */
  count: number;
  /** The lower edge of the head's box on the screen, while no screen has moved it. */
  position: number;
  height?: number;
  /** How far a screen has moved the chat head: down, or up if the number is negative. */
  offsetBottom?: number;
};

declare module '@/core/store/state' {
  interface RootState {
    talkingHeadVisibility: TalkingHeadState;
  }
}
