/**
 * Types the parameters of two screens, which take their day as a string under different names.
 */
declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealTabs: { viewedDate: string };
    MealsScreen: { date: string };
  }
}
