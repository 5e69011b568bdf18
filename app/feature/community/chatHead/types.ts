/**
 * The state of the clients' floating chat head, which is hidden while `count` is above 0. Changed by the chat head itself, and
 * by screens that need its space.
 */
export type TalkingHeadState = {
  /** The number of components that hide the chat head. */
  count: number;
  /** The position of the chat head's lower edge on the screen, before a screen moves the chat head. */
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
