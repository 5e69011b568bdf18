declare module '@/common/navigation/types' {
  interface ScreenParams {
    NutritionGraph: { startDate: string; endDate: string };
  }
}
