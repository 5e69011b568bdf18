/*
 * Collects start and end poses for gym exercises as strings of "x,y" corners, which `drawMovement`
 * in `./movement` can blend into a drawing. Small builders supply the body positions that several
 * exercises share, and an entry adds the limbs that differ, usually the arm. Five entries are
 * taken unchanged from `movements`. Within an entry, both poses must list their limbs in the same
 * order and with the same number of corners, because limbs and corners are paired by index.
 * Coordinates are absolute, with y growing downwards.
 */
import { type Movement, movements } from './movement';

/**
 * Hip, knee, ankle and toes of a straight leg in side view. The toes lie to the right of the
 * ankle, so the person faces right, and they end on the floor at 316.
 */
const leg = '288,194 292,252 286,308 308,316';
/**
 * Standing in side view. Both legs use the same corners, so the near one covers the far one. The
 * arguments follow the leg in `near`, which keeps the arm at index 1. Without arguments there is
 * no arm, as in `carry`, which takes over only the head and trunk and sets its own limbs.
 */
const upright = (...near: string[]) => ({ head: '290,66', trunk: '288,108 288,192', far: [leg], near: [leg, ...near] });

/**
 * Bent forward at the hips, with the neck at 344,182 and the hips at 270,214. It has no `near`, so
 * it is not a complete pose: whoever spreads it must add the near leg and an arm.
 */
const bent = {
  head: '376,156',
  trunk: '344,182 270,214',
  far: ['270,216 304,260 286,308 308,316'],
};
/**
 * The same corners as the far leg in `bent`. It goes first in `near`, before the arm.
 */
const bentLeg = '270,216 304,260 286,308 308,316';

/**
 * On the back with the head to the left. Only the arm differs between the two ends of a press, so
 * the rest of the body stays still. The trunk runs at y 234 and is 50 wide by default, so its
 * lower edge is at 259, just over the top of the bench at 264 - 8 = 256.
 */
const lying = (arm: string) => ({
  head: '214,222',
  trunk: '256,234 344,234',
  far: [],
  near: ['344,236 400,232 404,292 428,316', arm],
});
/**
 * Passed as `behind`, so the person is painted over it. The legs of the bench end at 316, the
 * floor.
 */
const bench =
  '<path d="M196 264H372" stroke="#39434E" stroke-width="16" stroke-linecap="round"/><path d="M222 270V316M346 270V316" stroke="#6C7883" stroke-width="9"/>';

/**
 * Here `far` is empty and all limbs go into `near`, so they are painted over the trunk. The trunk
 * stands at x 320, the axis on which `right` mirrors.
 */
const fromTheFront = (...near: string[]) => ({ head: '320,66', trunk: '320,110 320,190', far: [], near });
/**
 * Mirrors a path by changing only the numbers directly before a comma, which are the x values:
 * '306,192' becomes '334,192'. It expects whole, non-negative x values.
 */
const right = (path: string) => path.replace(/(\d+),/g, (_match, x) => `${640 - Number(x)},`);
/**
 * Gives the given paths first and then their mirror images, so a leg and an arm become leg, arm,
 * mirrored leg, mirrored arm. Use the same order of arguments for the start and the end, or a leg
 * would be blended with an arm.
 */
const bothSides = (...paths: string[]) => [...paths, ...paths.map(right)];
const frontLeg = '306,192 303,252 300,308 288,316';

/**
 * The lowest point of both squats. The ankle and toes are where `leg` has them, so the feet stay
 * in place while the hips sink from 192 to 254. `near` is left out because the arms differ.
 */
const squatDepth = {
  head: '300,142',
  trunk: '286,184 252,254',
  far: ['252,258 308,256 286,308 308,316'],
};
const squatLeg = '252,258 308,256 286,308 308,316';

/** The movements in the videos and pictures of the exercise library. */
export const exercises = {
  squat: {
    start: upright('288,114 316,148 350,122'),
    end: { ...squatDepth, near: [squatLeg, '286,190 326,206 364,186'] },
  },
  barbellSquat: {
    start: upright('288,114 306,154 284,112'),
    end: { ...squatDepth, near: [squatLeg, '286,190 306,228 278,186'] },
    held: 'barbell',
  },
  lunge: {
    start: upright('288,114 282,160 290,204'),
    end: {
      head: '304,116',
      trunk: '300,158 300,238',
      far: ['300,240 264,298 206,300 196,316'],
      near: ['300,240 362,246 356,308 380,316', '300,164 292,208 300,252'],
    },
    held: 'dumbbell',
  },
  stepUp: {
    start: {
      head: '282,74',
      trunk: '276,116 268,196',
      far: ['268,198 274,254 262,308 284,316'],
      near: ['268,198 326,200 338,248 360,256', '276,122 262,166 276,208'],
    },
    end: {
      head: '350,18',
      trunk: '346,60 344,140',
      far: ['344,142 354,194 338,246 360,254'],
      near: ['344,142 350,196 344,248 366,256', '346,66 338,110 348,152'],
    },
    behind: '<path d="M312 262H430V316H312z" fill="#C98B4A"/><path d="M312 262H430V274H312z" fill="#A9713A"/>',
    held: 'dumbbell',
    zoom: 0.96,
  },
  deadlift: {
    start: { ...bent, near: [bentLeg, '342,186 338,232 334,276'] },
    end: upright('288,114 296,160 304,202'),
    held: 'barbell',
  },
  swing: {
    start: { ...bent, near: [bentLeg, '342,186 312,222 270,240'] },
    end: upright('288,114 332,122 376,116'),
    held: 'kettlebell',
  },
  bridge: {
    start: {
      head: '196,286',
      trunk: '240,296 322,298',
      far: ['322,300 374,258 390,308 414,314'],
      near: ['322,300 370,256 386,308 410,314', '244,302 284,308 326,310'],
    },
    end: {
      head: '196,286',
      trunk: '240,290 316,244',
      far: ['318,244 376,246 390,308 414,314'],
      near: ['318,244 372,244 386,308 410,314', '244,302 284,308 326,310'],
    },
    zoom: 1.25,
  },
  pushUp: movements.trunkStabilityPushUp,
  benchPress: {
    start: lying('262,230 286,268 276,206'),
    end: lying('262,230 266,186 270,140'),
    behind: bench,
    held: 'barbell',
  },
  overheadPress: {
    start: upright('288,114 306,154 322,112'),
    end: upright('288,114 304,72 306,28'),
    held: 'dumbbell',
  },
  raise: {
    start: fromTheFront(frontLeg, '288,116 272,160 268,204', right(frontLeg), right('288,116 272,160 268,204')),
    end: fromTheFront(frontLeg, '288,116 246,120 204,116', right(frontLeg), right('288,116 246,120 204,116')),
    breadth: 64,
  },
  row: {
    start: { ...bent, near: [bentLeg, '342,186 340,230 342,270'] },
    end: { ...bent, near: [bentLeg, '342,186 298,172 312,214'] },
    held: 'dumbbell',
  },
  pullUp: {
    start: fromTheFront(...bothSides('306,202 304,256 302,300 300,312', '290,116 272,74 262,30')),
    end: {
      head: '320,22',
      trunk: '320,62 320,142',
      far: [],
      near: bothSides('306,150 304,206 300,250 298,262', '290,68 246,74 262,30'),
    },
    before:
      '<path d="M150 29H490" stroke="#39434E" stroke-width="9" stroke-linecap="round"/><path d="M160 29V316M480 29V316" stroke="#6C7883" stroke-width="9"/>',
    breadth: 64,
  },
  curl: {
    start: upright('288,114 286,160 300,204'),
    end: upright('288,114 288,160 318,124'),
    held: 'dumbbell',
  },
  pushdown: {
    start: upright('288,114 286,158 328,142'),
    end: upright('288,114 284,158 312,196'),
    behind:
      '<path d="M420 316V28H344" fill="none" stroke="#6C7883" stroke-width="10"/><path d="M344 30L326 150" stroke="#39434E" stroke-width="3"/>',
  },
  plank: {
    start: {
      head: '462,236',
      trunk: '420,254 316,266',
      far: [],
      near: ['314,268 238,284 164,302 170,316', '418,256 420,304 462,308'],
    },
    end: {
      head: '462,230',
      trunk: '420,250 316,258',
      far: [],
      near: ['314,260 238,280 164,302 170,316', '418,252 420,304 462,308'],
    },
    zoom: 1.25,
  },
  crunch: {
    start: {
      head: '198,290',
      trunk: '240,298 322,298',
      far: [],
      near: ['322,300 372,254 390,308 414,314', '246,296 222,262 200,278'],
    },
    end: {
      head: '232,222',
      trunk: '258,252 322,296',
      far: [],
      near: ['322,300 372,254 390,308 414,314', '262,250 250,214 228,220'],
    },
    zoom: 1.25,
  },
  legRaise: movements.activeStraightLegRaise,
  birdDog: movements.rotaryStability,
  jump: {
    start: fromTheFront(...bothSides(frontLeg, '288,116 272,160 268,204')),
    end: {
      head: '320,50',
      trunk: '320,94 320,174',
      far: [],
      near: bothSides('306,176 276,230 252,284 238,292', '288,100 258,66 282,26'),
    },
    breadth: 64,
  },
  run: {
    start: {
      head: '304,62',
      trunk: '296,104 288,186',
      far: ['288,188 272,244 222,268 214,290'],
      near: ['288,188 344,200 338,256 360,262', '296,110 262,140 238,108'],
    },
    end: {
      head: '304,66',
      trunk: '296,108 288,190',
      far: ['288,192 344,204 338,260 360,266'],
      near: ['288,192 280,250 270,308 292,316', '296,114 306,158 346,140'],
    },
  },
  carry: {
    start: {
      ...upright(),
      far: ['288,194 268,248 230,296 246,314'],
      near: ['288,194 322,244 336,304 358,310', '288,114 284,160 288,204'],
    },
    end: {
      ...upright(),
      far: ['288,194 322,244 336,304 358,310'],
      near: ['288,194 268,248 230,296 246,314', '288,114 284,160 288,204'],
    },
    held: 'kettlebell',
  },
  stretch: movements.flexionClearing,
  reach: movements.forwardReach,
  roll: {
    start: {
      head: '196,252',
      trunk: '238,264 316,272',
      far: [],
      near: ['318,274 372,250 392,308 416,314', '244,262 216,280 192,268'],
    },
    end: {
      head: '226,250',
      trunk: '268,262 346,272',
      far: [],
      near: ['348,274 396,246 392,308 416,314', '274,260 246,278 222,266'],
    },
    behind: '<circle cx="276" cy="298" r="19" fill="#E4572E"/><circle cx="276" cy="298" r="8" fill="#B8401F"/>',
    zoom: 1.25,
  },
} satisfies Record<string, Movement>;
/**
 * A union of the literal keys above. It stays that precise because the object uses `satisfies`; a
 * `Record<string, Movement>` annotation would widen it to `string`. A new entry extends the type
 * by itself.
 */
export type ExercisePose = keyof typeof exercises;
