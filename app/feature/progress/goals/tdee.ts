import { getAge } from '@/common/dates/getAge';
import { inchesToCm, lbsToKg, units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import type { RootState } from '@/core/store/state';

const factors: Record<NonNullable<UserProfile['activeLevel']>, number> = {
  sedentary: 1.2,
  lightlyActive: 1.375,
  moderatelyActive: 1.55,
  veryActive: 1.725,
  extraActive: 1.9,
};
/** The constants of the Mifflin-St Jeor equation that depend on the sex, in kilocalories per day. */
const constants: Record<string, number | undefined> = { male: 5, female: -161 };

/** Estimates how many calories the client uses per day. `undefined` if data is missing, such as the activity level. */
export const getTDEE = (state: RootState) => {
  const { activeLevel, birthDate, height, sex = '' } = User.profile(state, User.getClientContext(state));
  const { lastWeight } = state.clientSummary.summary;
  const constant = constants[sex];
  if (constant === undefined || !activeLevel || !birthDate || !height || !lastWeight) return undefined;
  const { unitBodystats, unitWeight } = units(state);
  const kilograms = unitWeight === 'kg' ? Number(lastWeight) : lbsToKg(Number(lastWeight));
  const centimetres = unitBodystats === 'cm' ? Number(height) : inchesToCm(Number(height));
  const atRest = 10 * kilograms + 6.25 * centimetres - 5 * getAge(birthDate) + constant;
  return Math.round(atRest * factors[activeLevel]) || undefined;
};
