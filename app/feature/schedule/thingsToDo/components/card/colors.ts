import { colors } from '@/common/theme/colors';

/** `primary` is for marks, and `secondary` for the background of texts. */
export type CategoryColors = { primary: string; secondary: string };

const { blue, green, orange, red, yellow } = colors;
const booked: CategoryColors = { primary: yellow[500], secondary: yellow[200] };
const measured: CategoryColors = { primary: orange[500], secondary: orange[200] };

/** The colours of each category. Lists, badges and cards share them. */
export const CALENDAR_CATEGORY_COLORS = {
  habits: booked,
  appointments: booked,
  customForm: booked,
  workouts: { primary: blue[500], secondary: blue[200] },
  cardio: { primary: green[500], secondary: green[200] },
  photos: measured,
  bodyStats: measured,
  fms: measured,
  nutrition: { primary: red[500], secondary: red[200] },
} as const satisfies Record<string, CategoryColors>;
