import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';

export type MacroPercents = { proteinPercent: number; fatPercent: number; carbsPercent: number };
/** `start` and `middle` are angles, clockwise from the top. */
export type Slice = { name: string; percent: number; color: string; share: number; start: number; middle: number };

const { carb, fat, protein } = colorTable.meal;
const { carbsText, fatText, proteinText } = strings.meals;

/** The parts of the ring. A macro that wasn't eaten has none. */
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

/** Where a point on the ring lies, from the centre. */
export const toPoint = (angle: number, radius: number) => ({
  x: Math.sin(angle) * radius,
  y: -Math.cos(angle) * radius,
});

/** The slice under a finger that is so far from the centre. */
export const findSlice = (slices: readonly Slice[], { x, y }: { x: number; y: number }, radius: number) => {
  const distance = Math.hypot(x, y) / radius;
  if (distance < 0.5 || distance > 1.25) return -1;
  const angle = (Math.atan2(x, -y) + 2 * Math.PI) % (2 * Math.PI);
  return slices.findIndex(({ start, share }) => angle >= start && angle < start + share * 2 * Math.PI);
};
