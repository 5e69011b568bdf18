declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealPlannerRecipe: { id: number | string; day?: number };
  }
}
