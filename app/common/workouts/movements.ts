/*
 * Holds the label and icon of each movement and turns them into a list of options. The table
 * passes through `toOptions`, and a flag then decides whether the movements in `ZARVO_ONLY` stay
 * in the list.
 */
import { MOVEMENTS, type Movement } from '@/common/workouts/exerciseTags';
import { type OptionTable, toOptions } from '@/common/workouts/options';

/**
 * The order of the entries is the order of the list, as `toOptions` goes through the keys without
 * sorting them. The paths are written out because the bundler resolves `require` from literal
 * strings and can't follow a path put together from the key.
 */
const movements: OptionTable<Movement> = {
  push: { label: 'Push', icon: require('@/assets/made/movements/push.png') },
  pull: { label: 'Pull', icon: require('@/assets/made/movements/pull.png') },
  squat: { label: 'Squat', icon: require('@/assets/made/movements/squat.png') },
  hinge: { label: 'Hinge', icon: require('@/assets/made/movements/hinge.png') },
  lunge: { label: 'Lunge', icon: require('@/assets/made/movements/lunge.png') },
  rotation: { label: 'Rotation', icon: require('@/assets/made/movements/rotation.png') },
  carry: { label: 'Carry', icon: require('@/assets/made/movements/carry.png') },
  balance: { label: 'Balance', icon: require('@/assets/made/movements/balance.png') },
  jump: { label: 'Jump', icon: require('@/assets/made/movements/jump.png') },
  bilateral: { label: 'Bilateral', icon: require('@/assets/made/movements/bilateral.png') },
  uniLateral: { label: 'Unilateral', icon: require('@/assets/made/movements/uniLateral.png') },
  contraLateral: { label: 'Contralateral', icon: require('@/assets/made/movements/contraLateral.png') },
  ipsiLateral: { label: 'Ipsilateral', icon: require('@/assets/made/movements/ipsiLateral.png') },
  alternating: { label: 'Alternating', icon: require('@/assets/made/movements/alternating.png') },
};

/** Only the Zarvo franchise uses these movements. */
const ZARVO_ONLY: readonly string[] = [MOVEMENTS.BALANCE, MOVEMENTS.JUMP];

/**
 * Filters after the conversion, so the remaining options keep their order. The result is a new
 * array on every call.
 */
export const buildMovement = (isZarvo: boolean) =>
  toOptions(movements).filter(({ value }) => isZarvo || !ZARVO_ONLY.includes(value));
