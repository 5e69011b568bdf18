export const nutritionPaths = { getList: 'dailyNutrition/getList' } as const;
