declare module '@/common/navigation/types' {
  interface ScreenParams {
    Cardio: { id: string; title: string };
    CardioInputsData: { id: string; title: string };
  }
}
