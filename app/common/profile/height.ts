/*
 * Formats a height for display without converting between systems, so the number must already be
 * in the given unit: 70 is read as inches or centimetres.
 */
import { IMPERIAL_UNITS, inchesToFoot, METRIC_UNITS, shortText } from '@/common/units/units';

/** "5 ft 10 in" for imperial units, otherwise "178 cm". */
export const getHeight = (height: number | string, unitBodystats?: string) => {
  if (unitBodystats !== IMPERIAL_UNITS.unitBodystats) return `${height} ${shortText(METRIC_UNITS.unitBodystats)}`;
  const { foot, inches } = inchesToFoot(Number(height));
  return `${foot} ${shortText(IMPERIAL_UNITS.unitHeight)} ${inches} ${shortText(IMPERIAL_UNITS.unitBodystats)}`;
};
