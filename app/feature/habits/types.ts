/**
 * Adds the parameters of the PreviewHabit screen to the shared navigation types.
 */
declare module '@/common/navigation/types' {
  interface ScreenParams {
    PreviewHabit: { id: string; date: string };
  }
}
