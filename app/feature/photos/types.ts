/** The photos of one day: the id of each pose that was taken. */
export type PhotoDay = { date: string; front?: number; side?: number; back?: number };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    PhotoDialog: { id?: string; date: string; type: string };
  }
}
