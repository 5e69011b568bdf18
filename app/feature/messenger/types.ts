declare module '@/common/navigation/types' {
  interface ScreenParams {
    MessengerThreadV4: { threadId: number };
    GroupThreadV4: { threadId?: number; groupId: number };
  }
}
