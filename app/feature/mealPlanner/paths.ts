export const mealPlanPaths = { get: '/mealPlan/get' } as const;
