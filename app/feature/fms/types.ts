declare module '@/common/navigation/types' {
  interface ScreenParams {
    FMS: { id: string; title: string };
  }
}
