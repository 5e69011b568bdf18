/* The tags of the exercise library, as the server names them. Their labels are in the lists of options. */

export const EQUIPMENTS = {
  PLATE: 'plate',
  TERRA_CORE: 'terraCore',
  SLAM_BALL: 'slamBall',
  BARBELL: 'barbell',
  BANDS: 'bands',
  BODY_WEIGHT: 'bodyWeight',
  CABLE: 'cable',
  DUMBBELL: 'dumbbell',
  D_RING: 'dring',
  EZ_BAR: 'ezBar',
  FOAM_ROLLER: 'foamRoller',
  KETTLEBELLS: 'kettlebells',
  MACHINE: 'machine',
  MEDICINE_BALL: 'medicineBall',
  SWISS_BALL: 'swissBall',
  BALANCE_BOARD: 'balanceBoard',
  SLIDERS: 'sliders',
  JUMP_ROPE: 'jumpRope',
  BOX: 'box',
  BOX_6: '6InchBox',
  BOX_12: '12InchBox',
  BOX_18: '18InchBox',
  BENCH: 'bench',
  BOSU: 'bosu',
  CONE: 'cone',
  STEEL_BELL: 'steelBell',
  SANDBAG: 'sandBag',
  PARTNER: 'partner',
  MAT: 'mat',
  PULL_UP_BAR: 'pullUpBar',
  BATTLING_ROPE: 'battlingRope',
  LIGHT_WEIGHT: 'lightWeight',
  LANDMINE: 'landmine',
  HALF_ROLLER: 'halfRoller',
  ROPE_HANDLE: 'ropeHandle',
  HURDLE: 'hurdle',
  AGILITY_LADDER: 'agilityLadder',
  SLED: 'sled',
  TAPE: 'tape',
  POWER_WHEEL: 'powerWheel',
  TANK: 'tank',
  TENNIS_BALLS: '2tennisBalls',
  SUSPENSION: 'suspension',
  SUPERBAND: 'superband',
  LACROSSE_BALL: 'lacrosseBall',
  SMITH_MACHINE: 'smithMachine',
  MINI_BAND: 'miniband',
  BIKE: 'bike',
  PYLO_BOX: 'plyoBox',
} as const;
export type Equipment = (typeof EQUIPMENTS)[keyof typeof EQUIPMENTS];

export const MUSCLE = {
  ABS: 'abs',
  ABDUCTORS: 'abductors',
  ADDUCTORS: 'adductors',
  LOWER_BACK: 'lowerBack',
  MIDDLE_BACK: 'middleBack',
  BICEP: 'bicep',
  CALVES: 'calves',
  CHEST_INNER: 'chestInner',
  CHEST_MID: 'chestMid',
  CHEST_UPPER: 'chestUpper',
  FOREARMS: 'forearms',
  GLUTES: 'glutes',
  HAMSTRINGS: 'hamstrings',
  LATS: 'lats',
  NECK: 'neck',
  OBLIQUES: 'obliques',
  QUADS: 'quads',
  SHOULDER_FRONT: 'shoulderFront',
  SHOULDER_REAR: 'shoulderRear',
  SHOULDER_SIDE: 'shoulderSide',
  TRAPS: 'traps',
  TRICEPS: 'triceps',
} as const;
export type Muscle = (typeof MUSCLE)[keyof typeof MUSCLE];

export const MOVEMENTS = {
  PUSH: 'push',
  PULL: 'pull',
  SQUAT: 'squat',
  HINGE: 'hinge',
  LUNGE: 'lunge',
  ROTATION: 'rotation',
  CARRY: 'carry',
  BALANCE: 'balance',
  JUMP: 'jump',
  /** Both sides at the same time. */
  BILATERAL: 'bilateral',
  /** The exercise trains first one side of the body, then the other. */
  UNI_LATERAL: 'uniLateral',
  /** The exercise trains an arm together with the leg of the other side. */
  CONTRA_LATERAL: 'contraLateral',
  /** The exercise trains an arm together with the leg of the same side. */
  IPSI_LATERAL: 'ipsiLateral',
  /** Alternating sides. */
  ALTERNATING: 'alternating',
} as const;
export type Movement = (typeof MOVEMENTS)[keyof typeof MOVEMENTS];

export const MECHANICS = { COMPOUND: 'compound', ISOLATION: 'isolation' } as const;

export const LEVELS = {
  BEGINNER: 'beginner',
  INTERMEDIATE: 'intermediate',
  ADVANCED: 'advanced',
  STABILITY: 'stability',
  STRENGTH: 'strength',
  POWER: 'power',
} as const;

/** Who created an exercise: a trainer of the business, or the system. */
export const SOURCES = { CUSTOM: 'custom', SYSTEM: 'system' } as const;

export const SORT_BY = { NAME: 'name', DATE: 'dateAdded' } as const;
