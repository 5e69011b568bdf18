import { formatNumber } from '@/common/nutrition/formatNumber';

export type WaterUnit = 'ml' | 'oz';

const ML_PER_OZ = 29.5735;

export const convertOzToMl = (ounces: number) => formatNumber(ounces * ML_PER_OZ, 4);

/** Rounds an amount in millilitres for display, to whole millilitres or half ounces. */
export const roundWaterAmount = (amount: number, unit: WaterUnit) =>
  unit === 'ml' ? Math.round(amount) : Math.round((amount / ML_PER_OZ) * 2) / 2;

export const formatWaterAmount = (amount: number, unit: WaterUnit) => `${roundWaterAmount(amount, unit)} ${unit}`;

const choices = { ml: { first: 20, last: 2000, step: 10 }, oz: { first: 0.5, last: 64, step: 0.5 } };
const toMl = (amount: number, unit: WaterUnit) => (unit === 'ml' ? amount : convertOzToMl(amount));

/** The amounts in the menu. Their values are millilitres as texts. */
export const generateWaterOptions = (unit: WaterUnit) => {
  const { first, last, step } = choices[unit];
  return Array.from({ length: (last - first) / step + 1 }, (_, index) => {
    const amount = first + index * step;
    return { label: `${amount} ${unit}`, value: String(toMl(amount, unit)) };
  });
};

/** The amounts that can be added with one press. */
export const getQuickAdds = (unit: WaterUnit) =>
  (unit === 'ml' ? [250, 500] : [8, 17]).map((amount) => ({ label: `+ ${amount} ${unit}`, value: toMl(amount, unit) }));
