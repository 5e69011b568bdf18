/*
 * Holds the equipment that can be chosen in filters and tags, and finds out what a workout needs.
 * `buildEquipment` turns the table into options and shortens the list for Zarvo businesses.
 * `extractEquipmentList` doesn't read the table: it collects names from the tags of the exercises,
 * so its result has neither labels nor icons. A caller that wants to show them has to look them up
 * by name.
 */
import { EQUIPMENTS, type Equipment } from '@/common/workouts/exerciseTags';
import { type OptionTable, toOptions } from '@/common/workouts/options';
import { FILTERS, type WorkoutExercise } from '@/common/workouts/types';

/**
 * Each image has its own literal `require`, because Metro, the bundler of React Native, resolves
 * assets while it builds the bundle and can't follow a path that is put together at run time. Keys
 * that begin with a digit need quotes. They aren't plain integers, so JavaScript keeps them in the
 * written order and doesn't move them to the front. The rows follow the labels and not the keys,
 * which is why `plyoBox` stands with the other boxes. A new row also changes the count of 49 that
 * a test expects.
 */
const equipment: OptionTable<Equipment> = {
  agilityLadder: { label: 'Agility Ladder', icon: require('@/assets/made/equipment/agilityLadder.png') },
  balanceBoard: { label: 'Balance Board', icon: require('@/assets/made/equipment/balanceBoard.png') },
  bands: { label: 'Bands', icon: require('@/assets/made/equipment/bands.png') },
  barbell: { label: 'Barbell', icon: require('@/assets/made/equipment/barbell.png') },
  battlingRope: { label: 'Battling Rope', icon: require('@/assets/made/equipment/battlingRope.png') },
  bench: { label: 'Bench', icon: require('@/assets/made/equipment/bench.png') },
  bike: { label: 'Bike', icon: require('@/assets/made/equipment/bike.png') },
  bodyWeight: { label: 'Body Weight', icon: require('@/assets/made/equipment/bodyWeight.png') },
  bosu: { label: 'Bosu', icon: require('@/assets/made/equipment/bosu.png') },
  box: { label: 'Box', icon: require('@/assets/made/equipment/box.png') },
  '6InchBox': { label: 'Box (6 Inch)', icon: require('@/assets/made/equipment/6InchBox.png') },
  '12InchBox': { label: 'Box (12 Inch)', icon: require('@/assets/made/equipment/12InchBox.png') },
  '18InchBox': { label: 'Box (18 Inch)', icon: require('@/assets/made/equipment/18InchBox.png') },
  plyoBox: { label: 'Box (Plyo)', icon: require('@/assets/made/equipment/plyoBox.png') },
  cable: { label: 'Cable', icon: require('@/assets/made/equipment/cable.png') },
  cone: { label: 'Cone', icon: require('@/assets/made/equipment/cone.png') },
  dring: { label: 'D-Ring', icon: require('@/assets/made/equipment/dring.png') },
  dumbbell: { label: 'Dumbbell', icon: require('@/assets/made/equipment/dumbbell.png') },
  ezBar: { label: 'EZ Bar', icon: require('@/assets/made/equipment/ezBar.png') },
  foamRoller: { label: 'Foam Roller', icon: require('@/assets/made/equipment/foamRoller.png') },
  halfRoller: { label: 'Half Roller', icon: require('@/assets/made/equipment/halfRoller.png') },
  hurdle: { label: 'Hurdle', icon: require('@/assets/made/equipment/hurdle.png') },
  jumpRope: { label: 'Jump Rope', icon: require('@/assets/made/equipment/jumpRope.png') },
  kettlebells: { label: 'Kettlebells', icon: require('@/assets/made/equipment/kettlebells.png') },
  lacrosseBall: { label: 'Lacrosse Ball', icon: require('@/assets/made/equipment/lacrosseBall.png') },
  landmine: { label: 'Landmine', icon: require('@/assets/made/equipment/landmine.png') },
  lightWeight: { label: 'Light Weight', icon: require('@/assets/made/equipment/lightWeight.png') },
  machine: { label: 'Machine', icon: require('@/assets/made/equipment/machine.png') },
  mat: { label: 'Mat', icon: require('@/assets/made/equipment/mat.png') },
  medicineBall: { label: 'Medicine Ball', icon: require('@/assets/made/equipment/medicineBall.png') },
  miniband: { label: 'Mini Band', icon: require('@/assets/made/equipment/miniband.png') },
  partner: { label: 'Partner', icon: require('@/assets/made/equipment/partner.png') },
  plate: { label: 'Plate', icon: require('@/assets/made/equipment/plate.png') },
  powerWheel: { label: 'Power Wheel', icon: require('@/assets/made/equipment/powerWheel.png') },
  pullUpBar: { label: 'Pull-Up Bar', icon: require('@/assets/made/equipment/pullUpBar.png') },
  ropeHandle: { label: 'Rope Handle', icon: require('@/assets/made/equipment/ropeHandle.png') },
  sandBag: { label: 'Sandbag', icon: require('@/assets/made/equipment/sandBag.png') },
  slamBall: { label: 'Slam Ball', icon: require('@/assets/made/equipment/slamBall.png') },
  sled: { label: 'Sled', icon: require('@/assets/made/equipment/sled.png') },
  sliders: { label: 'Sliders', icon: require('@/assets/made/equipment/sliders.png') },
  smithMachine: { label: 'Smith Machine', icon: require('@/assets/made/equipment/smithMachine.png') },
  steelBell: { label: 'Steel Bell', icon: require('@/assets/made/equipment/steelBell.png') },
  superband: { label: 'Superband', icon: require('@/assets/made/equipment/superband.png') },
  suspension: { label: 'Suspension Trainer', icon: require('@/assets/made/equipment/suspension.png') },
  swissBall: { label: 'Swiss Ball', icon: require('@/assets/made/equipment/swissBall.png') },
  tank: { label: 'Tank', icon: require('@/assets/made/equipment/tank.png') },
  tape: { label: 'Tape', icon: require('@/assets/made/equipment/tape.png') },
  '2tennisBalls': { label: 'Tennis Balls', icon: require('@/assets/made/equipment/2tennisBalls.png') },
  terraCore: { label: 'Terra Core', icon: require('@/assets/made/equipment/terraCore.png') },
};

/** Equipment that the studios of the Zarvo franchise don't have. */
const MACHINES: readonly string[] = [EQUIPMENTS.CABLE, EQUIPMENTS.MACHINE, EQUIPMENTS.SMITH_MACHINE];

/**
 * The filter works on the result of `toOptions`, so the table stays complete for both kinds of
 * business. Without `isZarvo`, the first condition is true at once and no option is removed. With
 * it, an option must also be absent from `MACHINES`. That list is typed as plain strings, so
 * `includes` accepts the value of any option and not just the three listed ones.
 */
export const buildEquipment = (isZarvo: boolean) =>
  toOptions(equipment).filter(({ value }) => !isZarvo || !MACHINES.includes(value));

/** The equipment that a workout needs, without duplicates, in the order of the exercises. */
export const extractEquipmentList = (exercises: readonly WorkoutExercise<unknown>[]) => {
  // An exercise without tags, such as a rest, adds nothing. The type is checked before the name is
  // taken, because a tag of another type can have the same name as a piece of equipment. The `Set`
  // keeps the first occurrence of each name: equipment tags barbell, bench, barbell give barbell,
  // bench. If no exercise has an equipment tag, the list is empty.
  const tags = exercises.flatMap(({ def }) => def.tags ?? []);
  return [...new Set(tags.filter(({ type }) => type === FILTERS.EQUIPMENT).map(({ name }) => name))];
};
