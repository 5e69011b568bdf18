/** What can be commented on: the item's kind in the comments' own words, and its id. */
export type CommentedItem = { type: string; attachTo: number | string };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    CommentsThread: CommentedItem;
  }
}
