/*
 * Holds the fixed texts for health data, looked up by type, and decides which types can be entered
 * by hand. Titles and descriptions cover all types, while hints and usage events cover only the
 * addable ones. The `Record` types make the compiler report a missing text when a type is added.
 */
import { EVENT_ACTION } from '@/core/usage/types';
import type { AddableHealthDataType, HealthDataType } from '@/feature/progress/healthSync/types';

/* The titles and descriptions for each type of health data. */

export const TITLE: Record<HealthDataType, string> = {
  step: 'Steps',
  restingHeartRate: 'Resting Heart Rate',
  bloodPressure: 'Blood Pressure',
  calorieOut: 'Calories Burned',
  sleep: 'Sleep',
};

/**
 * The last sentence on sleep states a rule that the code follows too: `createHealthForm` starts
 * the night on the evening before the chosen day.
 */
export const DESCRIPTION: Record<HealthDataType, string> = {
  step: 'Every step counts, also those between your workouts. A daily walk is one of the simplest ways to stay healthy.',
  restingHeartRate:
    'Your resting heart rate is how often your heart beats in a minute while you are calm and awake. It usually falls as you get fitter.',
  bloodPressure:
    'The upper value is the pressure while your heart beats, the lower one the pressure between two beats. Talk to your doctor about values that worry you.',
  calorieOut: 'Calories burned are the energy that your body uses at rest together with what you use when you move.',
  sleep: 'Sleep is when your body recovers from training. A night counts for the day on which you wake up.',
};

/** The hint in the form for a manual entry. */
export const ADD_DESCRIPTION: Record<AddableHealthDataType, string> = {
  restingHeartRate: 'Measure it in the morning before you get up.',
  bloodPressure: 'Sit still for five minutes before you measure it.',
  sleep: 'Enter when you fell asleep and when you woke up.',
};

/**
 * The keys also serve as the list of addable types at runtime, because `isAddableHealthDataType`
 * checks against them. For example, `sleep` is found, but `step` isn't, so steps can't be entered
 * by hand.
 */
const addEvents: Record<AddableHealthDataType, string> = {
  restingHeartRate: EVENT_ACTION.RESTING_HEART_RATE_MANUAL_ADD,
  bloodPressure: EVENT_ACTION.BLOOD_PRESSURE_MANUAL_ADD,
  sleep: EVENT_ACTION.SLEEP_MANUAL_ADD,
};
export const isAddableHealthDataType = (type: string): type is AddableHealthDataType => type in addEvents;
/** Returns the name of the usage event for a manual entry. */
export const convertHealthKitTypeToQlUsageEvent = (type: AddableHealthDataType) => addEvents[type];
