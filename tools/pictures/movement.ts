/** The corners of a line: "320,74 320,116". */
type Path = string;
/**
 * Limb n of one pose moves to limb n of the other, corner by corner. The number of corners also
 * decides how a limb is drawn: three make an arm, four a leg.
 */
type Pose = {
  /**
   * A single corner, the centre of a head with a radius of 24.
   */
  head: Path;
  /** From the neck to the hips. */
  trunk: Path;
  /** The limbs on the other side of the body: arms from shoulder to hand, legs from hip to toes. */
  far: Path[];
  /**
   * Painted after the trunk and therefore over it, whereas `far` is painted before it. In views
   * from the front, limbs of both sides can be listed here.
   */
  near: Path[];
};

/** The start and the end of a movement, in a box of 640 by 360 with the floor at 316. */
export type Movement = {
  /**
   * Sets how many limbs and corners are drawn. Whatever `end` has beyond that is ignored, but a
   * limb or corner that `end` lacks makes the drawing throw.
   */
  start: Pose;
  end: Pose;
  /** Drawings behind and in front of the person. */
  behind?: string;
  /**
   * Painted last, over the weight and the rod too. Like `behind`, it is enlarged together with the
   * person, so it uses the same coordinates.
   */
  before?: string;
  /** The enlargement of the drawing. */
  zoom?: number;
  /** The height that stays in its place when the drawing is enlarged. By default the floor. */
  level?: number;
  /** The width of the body, which is larger from the front and the back than from the side. */
  breadth?: number;
  /**
   * Draws a level rod at the height of a hand. The hand is read from the second path in `near`, so
   * that one must be an arm.
   */
  hasRod?: boolean;
  /** The weight in the hand of the near arm. The arm comes after the leg in the list. */
  held?: keyof typeof weights;
};

/**
 * Must stay above `weights`, whose strings read it while the module loads.
 */
const iron = '#39434E';
/** The weights. The position of the hand is at 0, 0. */
const weights = {
  barbell: `<circle r="30" fill="${iron}"/><circle r="20" fill="none" stroke="#5B6774" stroke-width="4"/><circle r="6" fill="#D5DCE3"/>`,
  dumbbell: `<path d="M-17 0H17" stroke="#8B97A3" stroke-width="6"/><path d="M-19 -10v20M19 -10v20" stroke="${iron}" stroke-width="11" stroke-linecap="round"/>`,
  kettlebell: `<path d="M-9 12v-12h18v12" fill="none" stroke="${iron}" stroke-width="6" stroke-linejoin="round"/><circle cy="24" r="17" fill="${iron}"/>`,
};

/** Mirrors a path from the left side to the right. */
const mirror = (path: Path) => path.replace(/(\d+),/g, (_match, x) => `${640 - Number(x)},`);
/**
 * Originals come first, then the mirror images. In `deepSquat` this puts the left arm at index 1,
 * where the height of the rod is read.
 */
const both = (...paths: Path[]) => [...paths, ...paths.map(mirror)];

/**
 * The left leg from the front or back; mirroring moves its hip from x 306 to 334.
 */
const standing = '306,192 303,252 300,308 288,316';
const hanging = '284,116 268,160 266,204';

/**
 * The shared start of the push-up and the extension clearing, so their `end` poses also need an
 * empty `far`, and a leg before an arm in `near`.
 */
const prone: Pose = {
  head: '462,280',
  trunk: '420,294 316,298',
  far: [],
  near: ['314,300 238,304 164,306 146,312', '418,296 392,306 432,312'],
};

/**
 * `rotaryStability` replaces only `near` at its end, so the head, trunk and far limbs hold still.
 * `flexionClearing` empties `far` because its end pose has no far limbs to pair with these.
 */
const onAllFours: Pose = {
  head: '446,196',
  trunk: '400,212 288,216',
  far: ['288,220 302,304 228,310 210,312', '398,216 410,264 412,310'],
  near: ['286,220 288,304 214,310 196,312', '396,216 396,264 396,310'],
};

/**
 * Only the near leg is a parameter, so two poses made here differ in nothing else. It needs four
 * corners to be drawn as a leg.
 */
const onTheBack = (near: string): Pose => ({
  head: '164,288',
  trunk: '208,298 312,298',
  far: ['312,300 386,302 458,304 462,282'],
  near: [near, '216,302 262,310 306,310'],
});

/**
 * The legs go into `far`, so they are painted under the trunk and in the darker colours. The
 * arguments are the arms, which have to cross over the back.
 */
const fromTheBack = (...near: string[]): Pose => ({
  head: '320,66',
  trunk: '320,118 320,190',
  far: both(standing),
  near,
});

/**
 * The annotation widens the keys to `string`, so the type keeps no list of the names. When
 * renaming an entry, search for its uses, such as those in `exercises`.
 */
export const movements: Record<string, Movement> = {
  deepSquat: {
    breadth: 64,
    hasRod: true,
    start: {
      head: '320,74',
      trunk: '320,116 320,190',
      far: [],
      near: both(standing, '288,116 262,78 246,38'),
    },
    end: {
      head: '320,140',
      trunk: '320,182 320,246',
      far: [],
      near: both('304,248 256,246 282,308 266,316', '288,182 262,144 246,104'),
    },
  },
  hurdleStep: {
    start: {
      head: '290,66',
      trunk: '288,108 288,192',
      far: ['288,194 292,252 286,308 308,316'],
      near: ['288,194 292,252 286,308 308,316', '288,114 262,134 272,96'],
    },
    end: {
      head: '290,66',
      trunk: '288,108 288,192',
      far: ['288,194 290,252 286,308 308,316'],
      near: ['288,194 352,186 378,238 400,234', '288,114 262,134 272,96'],
    },
    behind: '<path d="M376 316V246" stroke="#5E86B8" stroke-width="8" stroke-linecap="round"/>',
    before:
      '<path d="M376 262L346 274" stroke="#E4572E" stroke-width="5"/><path d="M346 322V258" stroke="#2F5F95" stroke-width="9" stroke-linecap="round"/>',
  },
  inlineLunge: {
    start: {
      head: '304,74',
      trunk: '300,116 300,198',
      far: ['300,200 262,256 222,300 236,316'],
      near: ['300,200 348,250 366,308 390,316', '300,122 274,156 282,194'],
    },
    end: {
      head: '304,116',
      trunk: '300,158 300,238',
      far: ['300,240 264,306 206,292 214,316'],
      near: ['300,240 374,240 366,308 390,316', '300,164 274,198 282,236'],
    },
    behind: '<path d="M190 320H410" stroke="#C98B4A" stroke-width="10" stroke-linecap="round"/>',
  },
  shoulderMobility: {
    start: fromTheBack(hanging, mirror(hanging)),
    end: fromTheBack('286,114 276,66 314,116', '354,116 376,168 324,160'),
    zoom: 1.6,
    level: 20,
    breadth: 72,
  },
  shoulderMobilityClearing: {
    start: fromTheBack('286,116 302,160 350,116', mirror(hanging)),
    end: fromTheBack('286,114 312,84 352,114', mirror(hanging)),
    zoom: 1.6,
    level: 20,
    breadth: 72,
  },
  activeStraightLegRaise: {
    start: onTheBack('312,298 386,298 458,298 462,276'),
    end: onTheBack('312,294 344,226 374,160 354,150'),
    zoom: 1.25,
  },
  trunkStabilityPushUp: {
    start: prone,
    end: {
      head: '460,194',
      trunk: '420,218 316,250',
      far: [],
      near: ['314,252 238,276 164,302 170,316', '418,222 420,266 424,312'],
    },
    zoom: 1.25,
  },
  extensionClearing: {
    start: prone,
    end: {
      head: '418,178',
      trunk: '394,216 314,294',
      far: [],
      near: ['312,300 236,304 162,306 144,312', '394,222 412,264 414,312'],
    },
    zoom: 1.25,
  },
  rotaryStability: {
    start: onAllFours,
    end: {
      ...onAllFours,
      near: ['286,216 214,214 142,208 136,226', '396,214 448,212 498,196'],
    },
    zoom: 1.15,
  },
  flexionClearing: {
    start: { ...onAllFours, far: [] },
    end: {
      head: '418,290',
      trunk: '374,276 268,262',
      far: [],
      near: ['268,266 330,304 232,310 212,312', '374,280 424,308 476,312'],
    },
    zoom: 1.25,
  },
  forwardReach: {
    start: {
      head: '272,66',
      trunk: '268,108 268,192',
      far: ['268,194 272,252 266,308 290,316'],
      near: ['268,194 284,252 292,304 314,308', '268,114 240,150 268,184'],
    },
    end: {
      head: '268,96',
      trunk: '260,138 252,220',
      far: ['252,222 300,256 266,308 290,316'],
      near: ['252,222 330,260 402,302 422,292', '260,144 228,176 254,212'],
    },
    behind:
      '<path d="M290 322H470M330 314v8M365 314v8M400 314v8M435 314v8M470 314v8" fill="none" stroke="#E4572E" stroke-width="4" stroke-linecap="round"/>',
  },
  ankleMobilityClearing: {
    start: {
      head: '282,108',
      trunk: '278,150 278,232',
      far: ['278,234 272,304 204,308 198,316'],
      near: ['278,234 350,238 346,308 372,316', '278,156 300,200 338,228'],
    },
    end: {
      head: '312,114',
      trunk: '306,156 300,236',
      far: ['300,238 276,304 206,308 198,316'],
      near: ['300,238 384,246 346,308 372,316', '306,162 332,206 372,236'],
    },
    behind: '<path d="M384 316V200" stroke="#5E86B8" stroke-width="5" stroke-dasharray="10 8"/>',
  },
};

/**
 * An x and a y. Put into a string, the array becomes "x,y", which the polylines and the
 * `translate` of the weight rely on.
 */
type Point = number[];

/** The corners of a path at a point of the movement between `start` and `end`. */
const between = (start: Path, end: Path, share: number): Point[] => {
  // Turns '288,108 288,192' into [[288, 108], [288, 192]]. Corners must be separated by exactly
  // one space.
  const [from, to] = [start, end].map((path) => path.split(' ').map((point) => point.split(',').map(Number)));
  // Moves each coordinate by the same share of its distance. Halfway through the squat, the head
  // goes from 290,66 towards 300,142 and is at 295,104. A share outside 0 to 1 is not clamped and
  // overshoots the poses.
  return from.map((point, index) => point.map((value, axis) => value + (to[index][axis] - value) * share));
};

const line = (points: Point[], width: number, color: string) =>
  `<polyline points="${points.join(' ')}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Far limbs get darker skin and shorts, which sets them apart from the near ones where they
 * overlap.
 */
const drawLimb = (points: Point[], isFar: boolean) => {
  const [skin, shorts] = isFar ? ['#9C6140', '#16283A'] : ['#BD7B54', '#23364A'];
  if (points.length === 3) return line(points, 17, skin);
  const [hip, knee, ankle, toes] = points;
  // The thigh comes last so that the shorts, 29 wide, cover the upper end of the shin, 19 wide.
  return line([knee, ankle], 19, skin) + line([ankle, toes], 15, '#F4F7FA') + line([hip, knee], 29, shorts);
};

/** Draws a point of a movement. `share` goes from 0 at the start to 1 at the end. */
export const drawMovement = (
  { start, end, behind = '', before = '', zoom = 1, level = 316, breadth = 50, hasRod, held }: Movement,
  share: number,
  isWoman = false,
) => {
  const [head] = between(start.head, end.head, share);
  const trunk = between(start.trunk, end.trunk, share);
  const far = start.far.map((path, index) => between(path, end.far[index], share));
  const near = start.near.map((path, index) => between(path, end.near[index], share));
  // The y of the hand: second near limb, third corner. In `deepSquat` it goes from 38 to 104, so
  // it is 71 halfway. Without a second limb it is undefined, which matters only if `hasRod` is
  // set.
  const rod = near[1]?.[2]?.[1];
  // The first near limb with three corners counts as the holding arm, and its last corner is the
  // hand. If there is none, no weight is drawn.
  const hand = near.find((points) => points.length === 3)?.[2];
  const [x, y] = head;
  // The offsets are relative to the centre of the head, so the hair follows it through the
  // movement.
  const hair = `<path d="M${x - 24} ${y + 2}a24 24 0 0 1 46-10q-18 2-26-2-6 10-20 12z" fill="#4A2A1A"/><path d="M${x - 20} ${y - 8}q-22 6-16 34" fill="none" stroke="#4A2A1A" stroke-width="12" stroke-linecap="round"/>`;
  // Later elements cover earlier ones, so the order of the lines sets the depth. The group scales
  // around 320 and `level`: with a zoom of 1.25 and the floor at 316, a point at y 266 moves to
  // 253.5 while the floor stays. The plain background is outside the group, and the ground is much
  // wider than the view, so it still reaches the edges at a zoom below 1.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 360">
    <rect width="640" height="360" fill="#DCE8F1"/>
    <g transform="translate(320 ${level}) scale(${zoom}) translate(-320 ${-level})">
      <rect x="-640" y="296" width="1920" height="640" fill="#C4D5E2"/><rect x="90" y="308" width="460" height="26" rx="13" fill="#2F7F79"/>
      ${behind}${far.map((points) => drawLimb(points, true)).join('')}
      ${line([trunk[0], head], 18, '#A96A45')}
      ${line(trunk, breadth, isWoman ? '#D4557F' : '#1F8FF0')}
      ${near.map((points) => drawLimb(points, false)).join('')}
      <circle cx="${x}" cy="${y}" r="24" fill="#BD7B54"/>${isWoman ? hair : ''}
      ${held && hand ? `<g transform="translate(${hand})">${weights[held]}</g>` : ''}
      ${hasRod ? `<path d="M190 ${rod}H450" stroke="#C98B4A" stroke-width="7" stroke-linecap="round"/>` : ''}${before}
    </g>
  </svg>`;
};
