/** What can be commented on: the item's kind in the comments' own words, its id, and whose it is where that is known. */
export type CommentedItem = { type: string; attachTo: number | string; attachToUser?: number };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    CommentsThread: CommentedItem;
  }
}
