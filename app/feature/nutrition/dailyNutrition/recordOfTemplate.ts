/** A favourite is a template, too: taken off the list, a saved meal is gone. */
export const recordOfTemplate = (mealTemplateId: number) => `meal template ${mealTemplateId}`;
