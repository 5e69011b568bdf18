/** Which threads are counted: those of single users, or those of groups. */
export type ThreadKind = 'normal' | 'userGroup';
export type UnreadCount = { unread: boolean; count: number };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    MessengerThreadV4: { threadId: number };
    GroupThreadV4: { threadId?: number; groupId: number };
    MessengerSidePanelTrainer: { groupID: number; threadID: number };
    MessengerSidePanelClient: { groupID: number; threadID: number };
  }
}
