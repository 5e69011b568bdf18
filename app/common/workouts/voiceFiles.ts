import type { SoundSource } from '@/platform/sound/types';

type Clips = Record<number, SoundSource | undefined>;
/** One of several is drawn, so that no two workouts begin and end alike. */
type Variants = SoundSource[];
type Cue =
  | 'firstUp'
  | 'getIntoPosition'
  | 'tenSecondsLeft'
  | 'youDone'
  | 'getReady'
  | 'willStart'
  | 'half'
  | 'lastExercise'
  | 'rest'
  | 'youCanDo'
  | 'switchSides'
  | 'letsGo'
  | 'leftSide'
  | 'rightSide'
  | 'noConnection';
type Voice = Record<Cue, SoundSource> & {
  welcome: Variants;
  finish: Variants;
  /** How long something lasts, by the number of seconds or minutes. */
  sec: Clips;
  min: Clips;
} & /** By the id of the activity's exercise. */ Record<132 | 134 | 135 | 136 | 137 | 243, SoundSource>;

/**
 * What is said in timed workouts, by voice. `tools/sounds/voiceCues.ts` makes the clips. Import this only from code that is
 * loaded with the screen that plays them.
 */
export const VOICE_FILES: Record<'female' | 'male', Voice> & { empty: SoundSource } = {
  female: {
    welcome: [
      require('@/assets/sounds/voices/welcome_female.mp3'),
      require('@/assets/sounds/voices/alright_female.mp3'),
      require('@/assets/sounds/voices/shake_female.mp3'),
    ],
    firstUp: require('@/assets/sounds/voices/first_up_female.mp3'),
    getIntoPosition: require('@/assets/sounds/voices/get_position_female.mp3'),
    tenSecondsLeft: require('@/assets/sounds/voices/left_10s_female.mp3'),
    youDone: require('@/assets/sounds/voices/you_done_female.mp3'),
    getReady: require('@/assets/sounds/voices/get_ready_female.mp3'),
    willStart: require('@/assets/sounds/voices/will_start_female.mp3'),
    half: require('@/assets/sounds/voices/half_done_female.mp3'),
    lastExercise: require('@/assets/sounds/voices/last_exercise_female.mp3'),
    rest: require('@/assets/sounds/voices/rest_female.mp3'),
    youCanDo: require('@/assets/sounds/voices/you_can_do_female.mp3'),
    finish: [
      require('@/assets/sounds/voices/awesome_female.mp3'),
      require('@/assets/sounds/voices/nice_work_female.mp3'),
      require('@/assets/sounds/voices/great_job_female.mp3'),
    ],
    switchSides: require('@/assets/sounds/voices/switch_sides_female.mp3'),
    letsGo: require('@/assets/sounds/voices/lets_go_female.mp3'),
    leftSide: require('@/assets/sounds/voices/left_side_female.mp3'),
    rightSide: require('@/assets/sounds/voices/right_side_female.mp3'),
    noConnection: require('@/assets/sounds/voices/no_connection_female.mp3'),
    132: require('@/assets/sounds/voices/female_exercise_132.mp3'),
    134: require('@/assets/sounds/voices/female_exercise_134.mp3'),
    135: require('@/assets/sounds/voices/female_exercise_135.mp3'),
    136: require('@/assets/sounds/voices/female_exercise_136.mp3'),
    137: require('@/assets/sounds/voices/female_exercise_137.mp3'),
    243: require('@/assets/sounds/voices/female_exercise_243.mp3'),
    sec: {
      5: require('@/assets/sounds/voices/for_5_sec_female.mp3'),
      10: require('@/assets/sounds/voices/for_10_sec_female.mp3'),
      15: require('@/assets/sounds/voices/for_15_sec_female.mp3'),
      20: require('@/assets/sounds/voices/for_20_sec_female.mp3'),
      25: require('@/assets/sounds/voices/for_25_sec_female.mp3'),
      30: require('@/assets/sounds/voices/for_30_sec_female.mp3'),
      35: require('@/assets/sounds/voices/for_35_sec_female.mp3'),
      40: require('@/assets/sounds/voices/for_40_sec_female.mp3'),
      45: require('@/assets/sounds/voices/for_45_sec_female.mp3'),
      50: require('@/assets/sounds/voices/for_50_sec_female.mp3'),
      55: require('@/assets/sounds/voices/for_55_sec_female.mp3'),
      60: require('@/assets/sounds/voices/for_60_sec_female.mp3'),
      90: require('@/assets/sounds/voices/for_90_sec_female.mp3'),
    },
    min: {
      2: require('@/assets/sounds/voices/for_2_min_female.mp3'),
      3: require('@/assets/sounds/voices/for_3_min_female.mp3'),
      4: require('@/assets/sounds/voices/for_4_min_female.mp3'),
      5: require('@/assets/sounds/voices/for_5_min_female.mp3'),
      10: require('@/assets/sounds/voices/for_10_min_female.mp3'),
      15: require('@/assets/sounds/voices/for_15_min_female.mp3'),
      20: require('@/assets/sounds/voices/for_20_min_female.mp3'),
      25: require('@/assets/sounds/voices/for_25_min_female.mp3'),
      30: require('@/assets/sounds/voices/for_30_min_female.mp3'),
    },
  },
  male: {
    welcome: [
      require('@/assets/sounds/voices/welcome.wav'),
      require('@/assets/sounds/voices/alright.wav'),
      require('@/assets/sounds/voices/shake.wav'),
    ],
    firstUp: require('@/assets/sounds/voices/first_up.wav'),
    getIntoPosition: require('@/assets/sounds/voices/get_position.wav'),
    tenSecondsLeft: require('@/assets/sounds/voices/left_10s.wav'),
    youDone: require('@/assets/sounds/voices/you_done.wav'),
    getReady: require('@/assets/sounds/voices/get_ready.wav'),
    willStart: require('@/assets/sounds/voices/will_start.wav'),
    half: require('@/assets/sounds/voices/half_done.wav'),
    lastExercise: require('@/assets/sounds/voices/last_exercise.wav'),
    rest: require('@/assets/sounds/voices/rest.wav'),
    youCanDo: require('@/assets/sounds/voices/you_can_do.wav'),
    finish: [
      require('@/assets/sounds/voices/awesome.wav'),
      require('@/assets/sounds/voices/nice_work.wav'),
      require('@/assets/sounds/voices/great_job.wav'),
    ],
    switchSides: require('@/assets/sounds/voices/switch_sides.wav'),
    letsGo: require('@/assets/sounds/voices/lets_go.wav'),
    leftSide: require('@/assets/sounds/voices/left_side.wav'),
    rightSide: require('@/assets/sounds/voices/right_side.wav'),
    noConnection: require('@/assets/sounds/voices/no_connection.mp3'),
    132: require('@/assets/sounds/voices/male_132.mp3'),
    134: require('@/assets/sounds/voices/male_134.mp3'),
    135: require('@/assets/sounds/voices/male_135.mp3'),
    136: require('@/assets/sounds/voices/male_136.mp3'),
    137: require('@/assets/sounds/voices/male_137.mp3'),
    243: require('@/assets/sounds/voices/male_243.mp3'),
    sec: {
      5: require('@/assets/sounds/voices/for_5_secs.wav'),
      10: require('@/assets/sounds/voices/for_10_secs.wav'),
      15: require('@/assets/sounds/voices/for_15_secs.wav'),
      20: require('@/assets/sounds/voices/for_20_secs.wav'),
      25: require('@/assets/sounds/voices/for_25_secs.wav'),
      30: require('@/assets/sounds/voices/for_30_secs.wav'),
      35: require('@/assets/sounds/voices/for_35_secs.wav'),
      40: require('@/assets/sounds/voices/for_40_secs.wav'),
      45: require('@/assets/sounds/voices/for_45_secs.wav'),
      50: require('@/assets/sounds/voices/for_50_secs.wav'),
      55: require('@/assets/sounds/voices/for_55_secs.wav'),
      60: require('@/assets/sounds/voices/for_60_secs.wav'),
      90: require('@/assets/sounds/voices/for_90_secs.wav'),
    },
    min: {
      2: require('@/assets/sounds/voices/for_2_mins.wav'),
      3: require('@/assets/sounds/voices/for_3_mins.wav'),
      4: require('@/assets/sounds/voices/for_4_mins.wav'),
      5: require('@/assets/sounds/voices/for_5_mins.wav'),
      10: require('@/assets/sounds/voices/for_10_mins.wav'),
      15: require('@/assets/sounds/voices/for_15_mins.wav'),
      20: require('@/assets/sounds/voices/for_20_mins.wav'),
      25: require('@/assets/sounds/voices/for_25_mins.wav'),
      30: require('@/assets/sounds/voices/for_30_mins.wav'),
    },
  },
  empty: require('@/assets/sounds/voices/empty_sound.mp3'),
};
