/*
 * Builds the exercise library of the sandbox and handles the videos uploaded for its exercises.
 * Compact tables, grouped by the pose that supplies movement, description and media, are expanded
 * by three makers into built-in, cardio and custom exercises. The seed joins the results into one
 * map by id, which `findExercise` searches by name. It also registers an upload function, so
 * `seedFiles` must have created `business.uploads` before it runs. An uploaded video changes the
 * stored exercise twice: at once to `processing`, and after a delay to `ready`, followed by a push
 * message to the uploader.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { type Exercise, FILTERS, type RecordType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { ExercisePose } from '../../tools/pictures/exercises';
import type { Business, Seed } from '../business';
import { fileAddress, mediaAddress } from './files';

/** Built-in exercises have no `groupID`. */
export type KeptExercise = Exercise & { added: string; groupID?: number };

/**
 * Interface merging adds these fields to the shared `Business` type, so code that receives a
 * business can use them without a cast. The types promise that the fields exist, but they have no
 * value until `seedExercises` has run.
 */
declare module '../business' {
  interface Business {
    /** The exercise library, by id. */
    exercises: Map<number, KeptExercise>;
    /**
     * Starts at 5101, well above the seeded custom exercises, which take 5001 to 5006, so a new
     * exercise can't overwrite one of them in the map.
     */
    nextExerciseID: number;
    /** The time that the server needs to process a video, in milliseconds. */
    videoProcessing: number;
  }
}

type Level = 'beginner' | 'intermediate' | 'advanced';
/**
 * `equipment` and `muscles` hold one or more tag names separated by single spaces, as in 'dumbbell
 * bench'. They are plain strings, so the compiler doesn't notice a misspelt name; it would simply
 * become a tag of its own.
 */
type Row = [name: string, record: RecordType, equipment: string, muscles: string, level?: Level];
/**
 * What the exercises of one pose share. `movement` is a list separated by spaces, like the columns
 * of a row, and `description` is copied to each exercise in `rows`, so its text has to suit them
 * all.
 */
type Family = { movement: string; description: string; rows: Row[] };

/**
 * The `Record` type demands an entry for each pose, so a new pose doesn't compile until it has a
 * family here. The order matters as well: ids and dates are counted through all rows from top to
 * bottom. A row inserted in the middle moves every later exercise to the next id, while one added
 * at the very end leaves the existing ids alone.
 */
const families: Record<ExercisePose, Family> = {
  squat: {
    movement: 'squat bilateral',
    description:
      'Stand with your feet as wide as your shoulders. Sit back and down until your thighs are level, with your chest up and your heels on the floor. Push through your heels to stand.',
    rows: [
      ['Air Squat', 'endurance', 'bodyWeight', 'quads glutes', 'beginner'],
      ['Wall Sit', 'timedLongerBetter', 'bodyWeight', 'quads', 'beginner'],
      ['Goblet Squat', 'strength', 'kettlebells', 'quads glutes', 'beginner'],
      ['Banded Squat', 'endurance', 'miniband', 'glutes abductors', 'beginner'],
      ['Suspension Squat', 'endurance', 'suspension', 'quads glutes', 'beginner'],
      ['Bosu Squat', 'endurance', 'bosu', 'quads glutes', 'advanced'],
    ],
  },
  barbellSquat: {
    movement: 'squat bilateral',
    description:
      'Rest the bar on your upper back and brace your trunk. Sit down between your heels until your thighs are level, then drive up. Keep the bar above the middle of your feet.',
    rows: [
      ['Barbell Back Squat', 'strength', 'barbell', 'quads glutes lowerBack', 'intermediate'],
      ['Barbell Front Squat', 'strength', 'barbell', 'quads abs', 'advanced'],
      ['Barbell Box Squat', 'strength', 'barbell box', 'glutes quads', 'intermediate'],
      ['Smith Machine Squat', 'strength', 'smithMachine', 'quads glutes', 'beginner'],
      ['Leg Press', 'strength', 'machine', 'quads glutes', 'beginner'],
      ['Landmine Squat', 'strength', 'landmine barbell', 'quads glutes', 'intermediate'],
    ],
  },
  lunge: {
    movement: 'lunge uniLateral',
    description:
      'Take a long step and lower your back knee towards the floor. Keep your front shin upright and your trunk tall. Push off your front foot to come back.',
    rows: [
      ['Forward Lunge', 'endurance', 'bodyWeight', 'quads glutes', 'beginner'],
      ['Reverse Lunge', 'strength', 'dumbbell', 'quads glutes', 'beginner'],
      ['Walking Lunge', 'strength', 'dumbbell', 'quads glutes hamstrings', 'intermediate'],
      ['Bulgarian Split Squat', 'strength', 'dumbbell bench', 'quads glutes', 'advanced'],
      ['Slider Reverse Lunge', 'endurance', 'sliders', 'glutes hamstrings', 'intermediate'],
      ['Lateral Lunge', 'strength', 'kettlebells', 'adductors glutes', 'intermediate'],
    ],
  },
  stepUp: {
    movement: 'lunge uniLateral alternating',
    description:
      'Put one foot flat on the box. Lean forward a little and stand up on that leg alone, without pushing off the floor. Step down slowly.',
    rows: [
      ['Dumbbell Step-Up', 'strength', 'dumbbell box', 'quads glutes', 'beginner'],
      ['Step-Up, 12 Inches', 'endurance', '12InchBox', 'quads glutes', 'beginner'],
      ['Box Step-Over', 'endurance', '18InchBox', 'quads calves', 'intermediate'],
    ],
  },
  deadlift: {
    movement: 'hinge bilateral',
    description:
      'Stand close to the weight and push your hips back until you can grip it, with a flat back. Push the floor away and stand tall. Let the hips lead on the way down.',
    rows: [
      ['Barbell Deadlift', 'strength', 'barbell', 'hamstrings glutes lowerBack', 'intermediate'],
      ['Romanian Deadlift', 'strength', 'barbell', 'hamstrings glutes', 'intermediate'],
      ['Single-Leg Deadlift', 'strength', 'dumbbell', 'hamstrings glutes', 'advanced'],
      ['Kettlebell Deadlift', 'strength', 'kettlebells', 'hamstrings glutes', 'beginner'],
      ['Good Morning', 'strength', 'barbell', 'hamstrings lowerBack', 'advanced'],
      ['Cable Pull-Through', 'strength', 'cable ropeHandle', 'glutes hamstrings', 'beginner'],
    ],
  },
  swing: {
    movement: 'hinge bilateral',
    description:
      'Hinge at the hips and hike the weight back between your legs. Snap your hips forward so that it floats up to the height of your chest. The arms only guide it.',
    rows: [
      ['Kettlebell Swing', 'strength', 'kettlebells', 'glutes hamstrings', 'intermediate'],
      ['Single-Arm Kettlebell Swing', 'strength', 'kettlebells', 'glutes obliques', 'advanced'],
      ['Medicine Ball Slam', 'endurance', 'slamBall', 'abs lats', 'beginner'],
      ['Battling Rope Waves', 'timedLongerBetter', 'battlingRope', 'shoulderFront abs', 'intermediate'],
    ],
  },
  bridge: {
    movement: 'hinge bilateral',
    description:
      'Lie on your back with your knees bent. Squeeze your glutes and lift your hips until your body is straight from the knees to the shoulders. Hold for a moment and lower slowly.',
    rows: [
      ['Glute Bridge', 'endurance', 'mat', 'glutes hamstrings', 'beginner'],
      ['Barbell Hip Thrust', 'strength', 'barbell bench', 'glutes hamstrings', 'intermediate'],
      ['Banded Glute Bridge', 'endurance', 'miniband mat', 'glutes abductors', 'beginner'],
      ['Swiss Ball Leg Curl', 'endurance', 'swissBall', 'hamstrings', 'intermediate'],
      ['Lying Leg Curl', 'strength', 'machine', 'hamstrings', 'beginner'],
    ],
  },
  pushUp: {
    movement: 'push bilateral',
    description:
      'Put your hands a little wider than your shoulders and make your body one straight line. Lower your chest to the floor with your elbows close, and push back up.',
    rows: [
      ['Push-Up', 'endurance', 'bodyWeight', 'chestMid triceps', 'beginner'],
      ['Incline Push-Up', 'endurance', 'bench', 'chestMid triceps', 'beginner'],
      ['Close-Grip Push-Up', 'endurance', 'bodyWeight', 'triceps chestInner', 'intermediate'],
      ['Suspension Push-Up', 'endurance', 'suspension', 'chestMid abs', 'advanced'],
      ['Burpee', 'endurance', 'bodyWeight', 'chestMid quads', 'intermediate'],
    ],
  },
  benchPress: {
    movement: 'push bilateral',
    description:
      'Lie on the bench with your feet on the floor and your shoulder blades drawn together. Lower the weight to the middle of your chest and press it up over your shoulders.',
    rows: [
      ['Barbell Bench Press', 'strength', 'barbell bench', 'chestMid triceps shoulderFront', 'intermediate'],
      ['Incline Dumbbell Press', 'strength', 'dumbbell bench', 'chestUpper shoulderFront', 'intermediate'],
      ['Dumbbell Bench Press', 'strength', 'dumbbell bench', 'chestMid triceps', 'beginner'],
      ['Dumbbell Fly', 'strength', 'dumbbell bench', 'chestInner', 'intermediate'],
      ['Machine Chest Press', 'strength', 'machine', 'chestMid', 'beginner'],
      ['Dumbbell Pullover', 'strength', 'dumbbell bench', 'lats chestMid', 'intermediate'],
    ],
  },
  overheadPress: {
    movement: 'push bilateral',
    description:
      'Hold the weight at your shoulders with your ribs down. Press it straight up until your arms are long beside your ears. Lower it under control.',
    rows: [
      ['Dumbbell Shoulder Press', 'strength', 'dumbbell', 'shoulderFront triceps', 'beginner'],
      ['Barbell Overhead Press', 'strength', 'barbell', 'shoulderFront triceps', 'intermediate'],
      ['Arnold Press', 'strength', 'dumbbell', 'shoulderFront shoulderSide', 'intermediate'],
      ['Single-Arm Landmine Press', 'strength', 'landmine barbell', 'shoulderFront chestUpper', 'intermediate'],
      ['Kettlebell Push Press', 'strength', 'kettlebells', 'shoulderFront quads', 'advanced'],
      ['Overhead Triceps Extension', 'strength', 'dumbbell', 'triceps', 'beginner'],
    ],
  },
  raise: {
    movement: 'push bilateral',
    description:
      'Stand tall with your arms by your sides. Lift them until they are level with your shoulders, with soft elbows, and lower them slowly.',
    rows: [
      ['Lateral Raise', 'strength', 'dumbbell', 'shoulderSide', 'beginner'],
      ['Front Raise', 'strength', 'plate', 'shoulderFront', 'beginner'],
      ['Band Pull-Apart', 'endurance', 'bands', 'shoulderRear middleBack', 'beginner'],
      ['Cable Lateral Raise', 'strength', 'cable dring', 'shoulderSide', 'intermediate'],
      ['Shrug', 'strength', 'dumbbell', 'traps', 'beginner'],
    ],
  },
  row: {
    movement: 'pull uniLateral',
    description:
      'Hinge forward with a flat back and let your arm hang. Pull your elbow past your ribs without turning your trunk. Lower the weight until your arm is long again.',
    rows: [
      ['Single-Arm Dumbbell Row', 'strength', 'dumbbell bench', 'lats middleBack', 'beginner'],
      ['Barbell Bent-Over Row', 'strength', 'barbell', 'middleBack lats lowerBack', 'intermediate'],
      ['Seated Cable Row', 'strength', 'cable', 'middleBack bicep', 'beginner'],
      ['Renegade Row', 'strength', 'dumbbell', 'lats abs', 'advanced'],
      ['Suspension Row', 'endurance', 'suspension', 'middleBack bicep', 'beginner'],
      ['Band Row', 'endurance', 'bands', 'middleBack', 'beginner'],
      ['Reverse Fly', 'strength', 'dumbbell', 'shoulderRear', 'beginner'],
    ],
  },
  pullUp: {
    movement: 'pull bilateral',
    description:
      'Hang from the bar with long arms. Draw your shoulders down and pull until your chin is over the bar. Lower yourself all the way.',
    rows: [
      ['Pull-Up', 'endurance', 'pullUpBar', 'lats bicep', 'advanced'],
      ['Assisted Pull-Up', 'endurance', 'pullUpBar superband', 'lats bicep', 'beginner'],
      ['Chin-Up', 'endurance', 'pullUpBar', 'bicep lats', 'intermediate'],
      ['Lat Pulldown', 'strength', 'cable', 'lats', 'beginner'],
      ['Dead Hang', 'timedLongerBetter', 'pullUpBar', 'forearms lats', 'beginner'],
      ['Hanging Knee Raise', 'endurance', 'pullUpBar', 'abs', 'intermediate'],
    ],
  },
  curl: {
    movement: 'pull bilateral',
    description:
      'Stand tall with your elbows at your sides. Bend them until the weight is at your shoulders, without swinging, and take your time on the way down.',
    rows: [
      ['Dumbbell Biceps Curl', 'strength', 'dumbbell', 'bicep', 'beginner'],
      ['Hammer Curl', 'strength', 'dumbbell', 'bicep forearms', 'beginner'],
      ['EZ Bar Curl', 'strength', 'ezBar', 'bicep', 'intermediate'],
      ['Wrist Curl', 'strength', 'dumbbell', 'forearms', 'beginner'],
    ],
  },
  pushdown: {
    movement: 'push bilateral',
    description:
      'Take the handle with your elbows at your sides. Push it down until your arms are straight, hold for a moment, and let it come back slowly.',
    rows: [
      ['Triceps Pushdown', 'strength', 'cable ropeHandle', 'triceps', 'beginner'],
      ['Straight-Arm Pulldown', 'strength', 'cable', 'lats', 'intermediate'],
      ['Face Pull', 'strength', 'cable ropeHandle', 'shoulderRear traps', 'beginner'],
      ['Cable Wood Chop', 'strength', 'cable dring', 'obliques', 'intermediate'],
      ['Pallof Press', 'endurance', 'bands', 'obliques abs', 'beginner'],
    ],
  },
  plank: {
    movement: 'bilateral',
    description:
      'Rest on your forearms and toes with your elbows under your shoulders. Make your body one straight line, squeeze your glutes and keep breathing.',
    rows: [
      ['Front Plank', 'timedLongerBetter', 'mat', 'abs', 'beginner'],
      ['Side Plank', 'timedLongerBetter', 'mat', 'obliques', 'intermediate'],
      ['Body Saw', 'endurance', 'sliders', 'abs', 'advanced'],
      ['Power Wheel Roll-Out', 'endurance', 'powerWheel', 'abs', 'advanced'],
      ['Mountain Climber', 'endurance', 'bodyWeight', 'abs quads', 'beginner'],
    ],
  },
  crunch: {
    movement: 'bilateral',
    description:
      'Lie on your back with your knees bent. Curl up until your shoulder blades leave the floor, with your lower back down, and roll back slowly.',
    rows: [
      ['Crunch', 'endurance', 'mat', 'abs', 'beginner'],
      ['Russian Twist', 'endurance', 'medicineBall mat', 'obliques', 'intermediate'],
      ['Swiss Ball Crunch', 'endurance', 'swissBall', 'abs', 'beginner'],
      ['Turkish Get-Up', 'strength', 'kettlebells mat', 'abs shoulderFront', 'advanced'],
    ],
  },
  legRaise: {
    movement: 'uniLateral',
    description:
      'Lie on your back with long legs. Lift one leg as high as you can with a straight knee, while the other one stays on the floor. Change sides.',
    rows: [
      ['Straight-Leg Raise', 'endurance', 'mat', 'abs quads', 'beginner'],
      ['Dead Bug', 'endurance', 'mat', 'abs', 'beginner'],
      ['Hamstring Stretch', 'general', 'mat', 'hamstrings', 'beginner'],
    ],
  },
  birdDog: {
    movement: 'contraLateral',
    description:
      'Kneel on all fours. Reach one arm forward and the other leg back until both are level, without turning your hips. Come back and change sides.',
    rows: [
      ['Bird Dog', 'endurance', 'mat', 'lowerBack glutes', 'beginner'],
      ['Superman Hold', 'timedLongerBetter', 'mat', 'lowerBack', 'beginner'],
      ['Fire Hydrant', 'endurance', 'mat miniband', 'abductors glutes', 'beginner'],
    ],
  },
  jump: {
    movement: 'jump bilateral',
    description: 'Jump with both feet and land softly, with bent knees. Find a rhythm that you can keep.',
    rows: [
      ['Jumping Jacks', 'endurance', 'bodyWeight', 'calves shoulderSide', 'beginner'],
      ['Box Jump', 'endurance', 'plyoBox', 'quads calves', 'advanced'],
      ['Squat Jump', 'endurance', 'bodyWeight', 'quads calves', 'intermediate'],
      ['Hurdle Hop', 'endurance', 'hurdle', 'calves quads', 'advanced'],
      ['Standing Calf Raise', 'strength', 'dumbbell', 'calves', 'beginner'],
    ],
  },
  run: {
    movement: 'alternating',
    description: 'Run tall, with quick feet and your knees up. Let your arms swing in time with your legs.',
    rows: [
      ['High Knees', 'endurance', 'bodyWeight', 'quads calves', 'beginner'],
      ['Shuttle Sprint, 40 m', 'timedFasterBetter', 'cone', 'quads hamstrings', 'intermediate'],
      ['Agility Ladder Run', 'timedFasterBetter', 'agilityLadder', 'calves quads', 'intermediate'],
      ['Sled Push, 20 m', 'timedFasterBetter', 'sled', 'quads glutes', 'advanced'],
      ['Air Bike Sprint', 'timedLongerBetter', 'bike', 'quads', 'intermediate'],
    ],
  },
  carry: {
    movement: 'carry ipsiLateral',
    description:
      'Pick up the weight with a flat back and stand tall. Walk with short, even steps, and don’t let it pull you to the side.',
    rows: [
      ['Farmer’s Carry', 'timedStrength', 'kettlebells', 'forearms traps', 'beginner'],
      ['Suitcase Carry', 'timedStrength', 'dumbbell', 'obliques forearms', 'intermediate'],
      ['Sandbag Carry', 'timedStrength', 'sandBag', 'abs traps', 'advanced'],
    ],
  },
  stretch: {
    movement: 'bilateral',
    description:
      'Sink back onto your heels and reach forward with long arms. Breathe out slowly and let your back round.',
    rows: [
      ['Child’s Pose', 'general', 'mat', 'lowerBack lats', 'beginner'],
      ['Cat and Cow', 'general', 'mat', 'lowerBack abs', 'beginner'],
    ],
  },
  reach: {
    movement: 'uniLateral',
    description:
      'Stand on one leg and reach forward with the other foot as far as you can. Keep your standing heel down.',
    rows: [
      ['Single-Leg Reach', 'endurance', 'tape', 'glutes quads', 'intermediate'],
      ['Hip Flexor Stretch', 'general', 'bodyWeight', 'quads', 'beginner'],
    ],
  },
  roll: {
    movement: 'bilateral',
    description: 'Lie on the roller and move slowly back and forth. Stop for a few breaths where it is tender.',
    rows: [
      ['Foam Roll, Upper Back', 'general', 'foamRoller', 'middleBack', 'beginner'],
      ['Foam Roll, Quads', 'general', 'foamRoller', 'quads', 'beginner'],
      ['Lacrosse Ball, Glutes', 'general', 'lacrosseBall', 'glutes', 'beginner'],
    ],
  },
};

/** Custom exercises by the studio's trainers. The last one has no video. */
const custom: [pose: ExercisePose | undefined, ...Row][] = [
  ['squat', 'Harbour Steps Squat', 'endurance', '6InchBox', 'quads glutes', 'beginner'],
  ['run', 'Pier Loop Tempo Run', 'timedFasterBetter', 'cone', 'quads calves', 'intermediate'],
  ['carry', 'Two-Bell March', 'timedStrength', 'kettlebells', 'abs forearms', 'advanced'],
  ['stretch', 'Tara’s Evening Stretch', 'general', 'mat', 'lowerBack hamstrings', 'beginner'],
  ['row', 'Three-Point Towel Row', 'endurance', 'bands partner', 'lats middleBack', 'intermediate'],
  [undefined, 'Breathing Ladder', 'general', 'bodyWeight', 'abs', 'beginner'],
];

/**
 * Turns the columns of a row into one flat list of tags, skipping the name and the record type.
 * The mechanics aren't in the table: a space in `muscles` means more than one muscle and gives
 * 'compound', otherwise 'isolation'. A row without a level counts as 'beginner'. The Reverse Lunge
 * gets seven tags: quads, glutes, dumbbell, lunge, uniLateral, compound and beginner. Two spaces
 * in a row would produce a tag with an empty name.
 */
const toTags = (movement: string, [, , equipment, muscles, level = 'beginner']: Row): Exercise['tags'] => [
  ...muscles.split(' ').map((name) => ({ name, type: FILTERS.MAIN_MUSCLE })),
  ...equipment.split(' ').map((name) => ({ name, type: FILTERS.EQUIPMENT })),
  ...movement.split(' ').map((name) => ({ name, type: FILTERS.MOVEMENT })),
  { name: muscles.includes(' ') ? 'compound' : 'isolation', type: FILTERS.MECHANICS },
  { name: level, type: FILTERS.LEVEL },
];

/**
 * The file names follow one pattern, for example `exercise-squat-female-sd.png`. The pose is part
 * of the name, so renaming a pose means renaming its media files too.
 */
const address = (pose: string, person: string, ending: string) => mediaAddress(`exercise-${pose}-${person}${ending}`);
/**
 * Collects the pictures and clips of one person for a pose. `showPose` calls it twice, with
 * 'female' and 'male', and these words end up in the file names.
 */
const demonstrate = (pose: ExercisePose, person: string) => {
  // A single clip serves both qualities and the loop. Together with two thumbnails and the spoken
  // name from `showPose`, each person needs four files for a pose, which makes eight files for
  // each pose.
  const clip = address(pose, person, '.mp4');
  return {
    thumbnailUrls: { sd: address(pose, person, '-sd.png'), hd: address(pose, person, '-hd.png') },
    videoUrl: { sd: clip, hd: clip },
    loopUrl: { sd: clip, hd: clip },
  };
};

/** Returns the media of an exercise: videos of a woman and a man, and the spoken name. */
export const showPose = (pose: ExercisePose): Exercise['media'] => ({
  status: 'ready',
  duration: 6,
  female: demonstrate(pose, 'female'),
  default: demonstrate(pose, 'male'),
  audioUrl: { female: address(pose, 'female', '.wav'), male: address(pose, 'male', '.wav') },
});

/**
 * The 115 rows of the families take the ids 1001 to 1115. The custom exercises start at 5001, so
 * the built-in ones have 4000 ids before the two ranges would meet.
 */
const FIRST_ID = 1001;
/**
 * Also the base of `nextExerciseID`, so moving this range moves the ids of later exercises along
 * with it.
 */
const FIRST_CUSTOM_ID = 5001;
/** The business of the demo trainers that the end-to-end tests use. */
const STUDIO = 10;

/**
 * Counts back from the moment of the call, not from a fixed day. The library therefore has the
 * same age whenever it is seeded, but its dates differ from one day to the next.
 */
const daysAgo = (days: number) => getAPIFormattedDate(dayjs().subtract(days, 'day'));

/**
 * Flattens the families first and numbers the rows afterwards, so that `index` runs through all
 * families instead of starting again in each. The Barbell Back Squat is the seventh row: its index
 * 6 gives the id 1007 and a date 882 days ago. Each row is three days newer than the one before
 * it, and the last, with index 114, was added 558 days ago. From index 301 on, dates would lie in
 * the future.
 */
const makeBuiltIn = (): KeptExercise[] =>
  (Object.entries(families) as [ExercisePose, Family][])
    .flatMap(([pose, { movement, description, rows }]) => rows.map((row) => ({ pose, movement, description, row })))
    .map(({ pose, movement, description, row }, index) => ({
      id: FIRST_ID + index,
      name: row[0],
      recordType: row[1],
      description,
      isCustom: false,
      tags: toTags(movement, row),
      videoType: 'awss3',
      media: showPose(pose),
      added: daysAgo(900 - 3 * index),
    }));

/**
 * Makes one exercise for each cardio type and uses the type itself as the id, so that a cardio
 * activity can be looked up in the library directly. They have no tags, description or media.
 * Their date, 1000 days ago, is earlier than that of the oldest built-in exercise.
 */
const makeCardio = (): KeptExercise[] =>
  Object.values(CardioTypes).map((id) => ({
    id,
    name: strings.cardioActivityTitleNames[id],
    recordType: 'cardio',
    isCustom: false,
    tags: [],
    videoType: 'none',
    added: daysAgo(1000),
  }));

/**
 * Takes the pose off the front of each entry; what remains is an ordinary row for `toTags`. The
 * pose lends its description, movement and media. Without one, description and media stay
 * undefined, the video type is 'none' and the movement falls back to 'bilateral'. Dates are nine
 * days apart, from 60 days ago for the first exercise to 15 for the sixth; an eighth would land in
 * the future.
 */
const makeCustom = (): KeptExercise[] =>
  custom.map(([pose, ...row], index) => ({
    id: FIRST_CUSTOM_ID + index,
    name: row[0],
    recordType: row[1],
    description: pose && families[pose].description,
    isCustom: true,
    groupID: STUDIO,
    tags: toTags(pose ? families[pose].movement : 'bilateral', row),
    videoType: pose ? 'awss3' : 'none',
    media: pose && showPose(pose),
    added: daysAgo(60 - 9 * index),
  }));

/**
 * Lets other code refer to an exercise by its name instead of an id that shifts when the tables
 * change. Needs a business whose exercises have been seeded.
 */
export const findExercise = ({ exercises }: Business, name: string) => {
  // The name must match exactly, including capitals and the curly apostrophe in 'Farmer’s Carry'.
  // If two exercises share a name, the first in the map's order wins: built-in, then cardio, then
  // custom.
  const found = [...exercises.values()].find((exercise) => exercise.name === name);
  // Throwing here makes a misspelt or renamed exercise fail at once with its name, rather than
  // later as an undefined value.
  if (!found) throw new Error(`No exercise is called ${name}`);
  return found;
};

/**
 * Fills the library anew on each call. The makers create new objects and take only strings from
 * the tables, so changes to the exercises of one business never reach the tables or another
 * business.
 */
export const seedExercises: Seed = (business) => {
  const all = [...makeBuiltIn(), ...makeCardio(), ...makeCustom()];
  // A map keeps one value per key, so the three id ranges must not overlap. A cardio type with the
  // id 1001, for example, would silently replace the Air Squat, because it comes later in the
  // list.
  business.exercises = new Map(all.map((exercise) => [exercise.id, exercise]));
  business.nextExerciseID = FIRST_CUSTOM_ID + 100;
  // Stored on the business instead of in a constant, so it can be changed after seeding. The
  // upload function reads it anew for each video.
  business.videoProcessing = 3000;
  // Registered under the `attachType` of exercise videos. It looks up the exercise when a video
  // arrives, so it also finds exercises added after seeding.
  business.uploads.exerciseVideo = ({ id, data, account, push }) => {
    // `attachTo` may be a string, but the map's keys are numbers and a map doesn't convert them:
    // '1001' would find nothing. Text that isn't a number becomes NaN and finds no exercise
    // either.
    const exercise = business.exercises.get(Number(data.attachTo));
    // An upload for an unknown exercise changes nothing, starts no timer and sends no message.
    if (!exercise) return undefined;
    // Needed for exercises that had no video, whose type is 'none' until now.
    exercise.videoType = 'awss3';
    // Replaces the previous media completely, so the old video is gone while the new one is being
    // processed.
    exercise.media = { status: 'processing' };
    // Runs after the response to the upload. It holds on to the exercise object itself, so its
    // changes appear in the map without another lookup.
    const publish = () => {
      // The uploaded file isn't converted: both qualities point to the same file, under the id it
      // received on upload.
      const video = { sd: fileAddress(id), hd: fileAddress(id) };
      // No frame is taken from the video; all uploads show the same still picture.
      const picture = mediaAddress('uploadedVideo.png');
      const thumbnailUrls = { sd: picture, hd: picture };
      // Builds new media instead of adding to the old, so the result has only a `default` person
      // and no `female` version, duration or spoken name.
      exercise.media = {
        status: 'ready',
        videoUrl: video,
        default: { thumbnailUrls, videoUrl: video, loopUrl: video },
      };
      // Comes after the media has been set, so an app that reacts to the message by loading the
      // exercise already gets the finished video. Only the account that uploaded the video is
      // told.
      push([account.id], {
        title: 'Your video is ready',
        body: exercise.name,
        action: { action: 'refreshVideo.exerciseVideo', exerciseID: exercise.id },
      });
    };
    // `unref` keeps a waiting timer from holding the Node process open, so the sandbox can exit
    // while a video is still being processed.
    setTimeout(publish, business.videoProcessing).unref();
    // Adds nothing to the response; the app learns about the finished video from the push message.
    return undefined;
  };
};
