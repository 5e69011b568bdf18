import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';

export type MacroPercents = { proteinPercent: number; fatPercent: number; carbsPercent: number };
/** `start` and `middle` are angles, clockwise from the top. */
export type Slice = { name: string; percent: number; color: string; share: number; start: number; middle: number };

const { carb, fat, protein } = colorTable.meal;
const { carbsText, fatText, proteinText } = strings.meals;

/** The slices of the ring. A macro with 0% has no slice. */
export const buildSlices = ({ proteinPercent, fatPercent, carbsPercent }: MacroPercents): Slice[] => {
  const macros = [
    { name: proteinText, percent: proteinPercent, color: protein },
    { name: fatText, percent: fatPercent, color: fat },
    { name: carbsText, percent: carbsPercent, color: carb },
  ].filter(({ percent }) => percent > 0);
  const total = macros.reduce((sum, { percent }) => sum + percent, 0);
  let start = 0;
  return macros.map((macro) => {
    const share = macro.percent / total;
    const slice = { ...macro, share, start, middle: start + share * Math.PI };
    start += share * 2 * Math.PI;
    return slice;
  });
};

/** The position of a point on the ring, relative to the center. */
export const toPoint = (angle: number, radius: number) => ({
  x: Math.sin(angle) * radius,
  y: -Math.cos(angle) * radius,
});

/** The index of the pressed slice, or -1 if the press is too far from the ring. */
export const findSlice = (slices: readonly Slice[], { x, y }: { x: number; y: number }, radius: number) => {
  const distance = Math.hypot(x, y) / radius;
  if (distance < 0.5 || distance > 1.25) return -1;
  const angle = (Math.atan2(x, -y) + 2 * Math.PI) % (2 * Math.PI);
  return slices.findIndex(({ start, share }) => angle >= start && angle < start + share * 2 * Math.PI);
};
