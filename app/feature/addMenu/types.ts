/** The pages of the add menu. */
export const MENU_TYPE = { WORKOUT: 'WORKOUT', CARDIO: 'CARDIO' } as const;
export type MenuType = (typeof MENU_TYPE)[keyof typeof MENU_TYPE];
