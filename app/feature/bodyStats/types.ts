declare module '@/common/navigation/types' {
  interface ScreenParams {
    BodyStatsInfo: { id: string; date: string; title: string };
  }
}
