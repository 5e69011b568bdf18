/*
 * Provides the colors' type, the reusable motions and shapes, and the scenes for the sign-in
 * steps, the high five, the thumb and the voice level. Everything here is plain data: functions
 * take a palette and return parts with key frames, which toLottie later turns into layers. All
 * drawings use a square of 400 pixels whose center is 200, 200. Key frames count from the start of
 * their scene, and only a scene's `from` and `to` refer to the whole animation. Parts and shapes
 * are listed from back to front, so their order decides what covers what.
 */
import { type AnimatedStep, FRAMES } from '@/feature/signIn/loginSequence/screens/frames';
import type { Key, Part, Scene, Shape } from './lottie';

/**
 * The colors are named by role, so a drawing works with a light and a dark palette alike. Every
 * name is required. Values need six hex digits, because the conversion reads them in pairs: a
 * short form such as #FFF would yield one channel instead of three.
 */
export type Palette = Record<
  | 'ground'
  | 'body'
  | 'screen'
  | 'paper'
  | 'ink'
  | 'soft'
  | 'blue'
  | 'sky'
  | 'orange'
  | 'sun'
  | 'coral'
  | 'green'
  | 'white',
  string
>;

/** Makes a part appear at the given frame. It grows slightly too large and then shrinks to its size. */
export const pop = (frame: number): Key[] => [
  [0, 0],
  [frame, 0],
  [frame + 9, 110],
  [frame + 14, 100],
];
/**
 * Fades a part in over 8 frames. With frame 10 it is invisible up to frame 10 and fully visible at
 * 18. The first key keeps it hidden from the start of the scene.
 */
export const appear = (frame: number): Key[] => [
  [0, 0],
  [frame, 0],
  [frame + 8, 100],
];

/**
 * A star with four points that pops up while it turns upright. `x` and `y` are its center, and
 * `size` is the distance from there to each tip.
 */
export const sparkle = (x: number, y: number, size: number, fill: string, frame: number): Part => {
  // The control points lie only a tenth of `size` from the center on each axis, which pulls the
  // sides inwards. For a size of 20, `near` is 4 and the offset is 2 pixels. A larger value makes
  // the star rounder.
  const near = size / 5;
  const path = `M${x} ${y - size}Q${x + near / 2} ${y - near / 2} ${x + size} ${y}Q${x + near / 2} ${y + near / 2} ${x} ${y + size}Q${x - near / 2} ${y + near / 2} ${x - size} ${y}Q${x - near / 2} ${y - near / 2} ${x} ${y - size}Z`;
  // The turn ends at `frame + 16`, shortly after the growth has settled at `frame + 14`. Both need
  // the star's own center as pivot, otherwise it would swing around the middle of the scene.
  return {
    shapes: [{ path, fill }],
    pivot: [x, y],
    scale: pop(frame),
    turn: [
      [frame, -45],
      [frame + 16, 0],
    ],
  };
};

/**
 * A faint disc behind the drawing. It has no keys of its own, so it moves only with the scene's
 * scale, and it must be the first part to stay behind the others.
 */
export const ground = ({ ground: fill }: Palette): Part => ({
  shapes: [{ circle: [200, 200, 152], fill, opacity: 0.12 }],
});

/**
 * A gear wheel around `x` and `y`. `radius` reaches to the tips of the teeth, and the first tooth
 * points straight up.
 */
const gear = (x: number, y: number, radius: number, teeth: number, fill: string, hole: string): Shape[] => {
  // Each tooth has four corners: the left foot, the left tip, the right tip and the right foot.
  // Eight teeth therefore give 32 corners, in clockwise order.
  const corners = Array.from({ length: teeth * 4 }, (_, index) => {
    const step = (Math.PI * 2) / teeth;
    // The fractions are parts of one tooth's step. With 8 teeth a step is 45 degrees, so the first
    // tooth has its feet at about -12 and 12 degrees and its tips at about -7 and 7. Feet that are
    // wider apart than the tips make the teeth taper.
    const angle = (Math.floor(index / 4) + [-0.27, -0.16, 0.16, 0.27][index % 4]) * step;
    // The two middle corners are the tips. The feet lie at 76% of the radius, which is about 39.5
    // for a radius of 52.
    const distance = index % 4 === 1 || index % 4 === 2 ? radius : radius * 0.76;
    // Sine for x and a subtracted cosine for y make angle 0 point up and let angles grow
    // clockwise, since y grows downwards. The fixed decimals also prevent exponents such as 1e-7,
    // which the path parser would read as two numbers.
    return `${(x + distance * Math.sin(angle)).toFixed(1)} ${(y - distance * Math.cos(angle)).toFixed(1)}`;
  });
  // The outline has the same color as the filling and round joins, so it softens the corners. It
  // also extends the gear by half its width, about 3 pixels for a radius of 52. The hole comes
  // second because it has to cover the wheel.
  return [
    { path: `M${corners.join('L')}Z`, fill, line: fill, width: radius / 9 },
    { circle: [x, y, radius * 0.34], fill: hole },
  ];
};

/**
 * The screen is inset by 9 pixels on each side, so the body stays visible as a frame. `x` and `y`
 * are the top left corner, unlike in the shapes that are placed by their center.
 */
const phone = ({ body, screen }: Palette, x: number, y: number, width: number, height: number): Shape[] => [
  { rect: [x, y, width, height, 24], fill: body },
  { rect: [x + 9, y + 9, width - 18, height - 18, 16], fill: screen },
];

/**
 * One drawing for each step of the sign-in sequence. The record type demands an entry for every
 * step, and the order of the entries is the order of the scenes. The functions don't know when
 * their step begins: they count from frame 0, and `steps` adds the real start.
 */
const art: Record<AnimatedStep, (palette: Palette) => Part[]> = {
  /** The app is being put together. */
  settingUp: (palette) => {
    const { blue, orange, paper, sky, soft, sun, white } = palette;
    // A list entry that rises by 46 pixels within 12 frames while it fades in. Cards are 42 high
    // and their `y` values are 52 apart, which leaves gaps of 10 pixels.
    const card = (y: number, tint: string, frame: number): Part => ({
      shapes: [
        { rect: [149, y, 102, 42, 10], fill: paper },
        { circle: [170, y + 21, 11], fill: tint },
        { rect: [189, y + 11, 50, 7, 3.5], fill: soft },
        { rect: [189, y + 24, 34, 7, 3.5], fill: soft },
      ],
      move: [
        [frame, [0, 46]],
        [frame + 12, [0, 0]],
      ],
      fade: appear(frame),
    });
    // Each gear's pivot equals its center, so that it spins in place. The gears turn in opposite
    // directions, by 2 degrees a frame up to frame 30 and then by 1. `isEven` is needed here, as
    // the usual easing would slow them down at each key.
    return [
      { shapes: phone(palette, 132, 82, 136, 236) },
      card(110, sky, 4),
      card(162, sun, 9),
      card(214, orange, 14),
      {
        shapes: gear(272, 272, 52, 8, blue, white),
        pivot: [272, 272],
        turn: [
          [0, -60],
          [30, 0],
          [120, 90],
        ],
        isEven: true,
      },
      {
        shapes: gear(122, 128, 36, 8, orange, white),
        pivot: [122, 128],
        turn: [
          [0, 60],
          [30, 0],
          [120, -90],
        ],
        isEven: true,
      },
    ];
  },

  /** One icon moves out of the others and grows. */
  appIcon: (palette) => {
    const { coral, orange, sky, soft, sun, white } = palette;
    // Tiles are 30 pixels wide, with gaps of 8 between columns and 12 between rows. The remainder
    // picks exactly one sky tile per row: columns 1, 0, 2 and 1 from top to bottom.
    const tile = (column: number, row: number): Shape => ({
      rect: [146 + column * 38, 112 + row * 42, 30, 30, 9],
      fill: (column + row) % 3 === 1 ? sky : soft,
    });
    // The rows are flattened into one list of 12 tiles, which belongs to the same part as the
    // phone and so stays fixed to it.
    const tiles = [0, 1, 2, 3].flatMap((row) => [0, 1, 2].map((column) => tile(column, row)));
    // The large icon is 116 pixels wide and starts at 25%, or 29 pixels, which is about the size
    // of a tile. It waits until frame 18 before it grows. It needs no pivot, because its center is
    // the scene's center, which is the default. The sparkles start at frame 34, after the icon has
    // passed its largest size.
    return [
      { shapes: [...phone(palette, 132, 82, 136, 236), ...tiles] },
      {
        shapes: [
          { rect: [142, 142, 116, 116, 30], fill: orange },
          {
            path: 'M142 214Q200 176 258 206L258 228Q258 258 228 258L172 258Q142 258 142 228Z',
            fill: coral,
            opacity: 0.55,
          },
          { path: 'M177 200L223 200', line: white, width: 10 },
          { path: 'M177 182L177 218M223 182L223 218', line: white, width: 14 },
          { path: 'M163 190L163 210M237 190L237 210', line: white, width: 9 },
        ],
        scale: [
          [0, 25],
          [18, 25],
          [32, 112],
          [40, 100],
        ],
        turn: [
          [18, 0],
          [26, -10],
          [34, 5],
          [40, 0],
        ],
      },
      sparkle(284, 132, 20, sun, 34),
      sparkle(112, 172, 13, sky, 39),
      sparkle(290, 246, 12, coral, 43),
    ];
  },

  /** The frame for a portrait. The app puts the user's picture into it. */
  profilePicture: ({ blue, orange, paper, sky, sun, white }) => [
    { shapes: [{ circle: [200, 192, 108], fill: paper }], pivot: [200, 192], scale: pop(2) },
    {
      shapes: [
        {
          circle: [200, 192, 110],
          line: blue,
          width: 10,
          drawn: [
            [6, 0],
            [28, 100],
          ],
        },
      ],
      pivot: [200, 192],
      turn: [
        [6, -90],
        [28, 0],
      ],
    },
    {
      shapes: [
        { circle: [298, 292, 40], fill: white },
        { circle: [298, 292, 34], fill: orange },
        { path: 'M288 280L292 273L304 273L308 280Z', fill: white, line: white, width: 3 },
        { rect: [279, 279, 38, 27, 6], fill: white },
        { circle: [298, 292, 8], fill: orange },
      ],
      pivot: [298, 292],
      scale: pop(14),
    },
    sparkle(304, 116, 18, sun, 22),
    sparkle(90, 268, 13, sky, 26),
  ],

  /** A ringing bell. */
  notifications: ({ blue, coral, orange, sky, sun, white }) => {
    // The angles change sides and shrink, so the bell comes to rest at frame 60. The clapper's
    // movement is derived from these keys, so a change here affects both.
    const swing: Key[] = [
      [12, 0],
      [18, 20],
      [25, -18],
      [32, 14],
      [39, -10],
      [46, 6],
      [53, -3],
      [60, 0],
    ];
    // A sound wave that is drawn from the start of its path within 10 frames. Both paths start at
    // the top, so the waves on the two sides grow downwards together.
    const waves = (path: string, frame: number): Part => ({
      shapes: [
        {
          path,
          line: sky,
          width: 9,
          drawn: [
            [frame, 0],
            [frame + 10, 100],
          ],
        },
      ],
      fade: appear(frame),
    });
    // The clapper comes first, so that the bell covers its upper part. It uses the bell's keys 2
    // frames later and with 1.25 times the angle: 20 degrees at frame 18 become 25 degrees at
    // frame 20. Both parts must share the pivot near the top of the bell, or they would drift
    // apart. The cast holds because `swing` contains only plain numbers.
    return [
      {
        shapes: [{ circle: [200, 270, 22], fill: orange }],
        pivot: [200, 100],
        turn: swing.map(([frame, value]) => [frame + 2, (value as number) * 1.25]),
      },
      {
        shapes: [
          { circle: [200, 108, 15], fill: orange },
          {
            path: 'M200 114C246 114 264 148 264 186C264 226 274 238 286 252Q292 266 276 266L124 266Q108 266 114 252C126 238 136 226 136 186C136 148 154 114 200 114Z',
            fill: sun,
          },
          { path: 'M124 266Q108 266 114 252L118 247L282 247L286 252Q292 266 276 266Z', fill: orange },
          { path: 'M160 196C160 168 168 152 186 144', line: white, width: 10, opacity: 0.7 },
        ],
        pivot: [200, 100],
        turn: swing,
      },
      waves('M100 132Q82 166 96 202', 22),
      waves('M300 132Q318 166 304 202', 22),
      {
        shapes: [
          { circle: [262, 134, 30], fill: white },
          { circle: [262, 134, 25], fill: coral },
          { path: 'M256 128L264 122L264 146', line: white, width: 6 },
        ],
        pivot: [262, 134],
        scale: pop(44),
      },
      {
        shapes: [
          { circle: [92, 252, 7], fill: blue },
          { circle: [314, 258, 5], fill: coral },
        ],
        fade: appear(40),
      },
    ];
  },

  /** A letter whose switch is turned off. */
  emailNotifications: ({ blue, coral, green, paper, sky, soft, white }) => [
    {
      shapes: [
        { rect: [96, 116, 208, 142, 20], fill: sky },
        { path: 'M100 248L178 184M300 248L222 184', line: blue, width: 7, opacity: 0.5 },
        { path: 'M100 126Q108 116 120 116L280 116Q292 116 300 126L214 196Q200 207 186 196Z', fill: paper },
        { path: 'M102 128L186 196Q200 207 214 196L298 128', line: blue, width: 7 },
      ],
      move: [
        [0, [-60, -20]],
        [16, [0, 0]],
      ],
      turn: [
        [0, -14],
        [16, 3],
        [22, 0],
      ],
    },
    {
      shapes: [
        { circle: [296, 122, 24], fill: coral },
        { path: 'M290 116L298 110L298 134', line: white, width: 6 },
      ],
      pivot: [296, 122],
      scale: [
        [0, 0],
        [12, 0],
        [20, 112],
        [25, 100],
        [42, 100],
        [50, 0],
      ],
    },
    {
      shapes: [
        { rect: [138, 234, 124, 66, 33], fill: white },
        { rect: [144, 240, 112, 54, 27], fill: soft },
      ],
      pivot: [200, 267],
      scale: pop(16),
    },
    {
      shapes: [{ rect: [144, 240, 112, 54, 27], fill: green }],
      pivot: [200, 267],
      scale: pop(16),
      fade: [
        [0, 100],
        [36, 100],
        [46, 0],
      ],
    },
    {
      shapes: [{ circle: [229, 267, 21], fill: white }],
      pivot: [229, 267],
      scale: pop(18),
      move: [
        [34, [0, 0]],
        [46, [-58, 0]],
      ],
    },
  ],

  /** An entry in a calendar that is being updated. */
  calendarSync: ({ blue, coral, green, ink, orange, paper, soft, white }) => {
    // Four days fill a row. Index 5 is in the second column of the second row, so its rectangle
    // starts at 164, 218 and has its center at 179, 232.
    const day = (index: number): Shape => ({
      rect: [123 + (index % 4) * 41, 178 + Math.floor(index / 4) * 40, 30, 28, 8],
      fill: soft,
    });
    // The orange square has its center exactly on the day with index 5 and covers it, so it must
    // move along if the grid changes. Its check mark is drawn from frame 28, when the square is
    // almost settled. The green badge and its arrows are separate parts with the same pivot,
    // because only the arrows turn.
    return [
      {
        shapes: [
          { rect: [102, 100, 196, 204, 24], fill: paper },
          { path: 'M102 160L102 124Q102 100 126 100L274 100Q298 100 298 124L298 160Z', fill: coral },
          { path: 'M150 86L150 116M250 86L250 116', line: ink, width: 13 },
          { rect: [172, 124, 56, 10, 5], fill: white },
          ...Array.from({ length: 11 }, (_, index) => day(index)),
        ],
      },
      { shapes: [{ rect: [158, 211, 42, 42, 12], fill: orange }], pivot: [179, 232], scale: pop(18) },
      {
        shapes: [
          {
            path: 'M169 232L176 240L190 224',
            line: white,
            width: 6,
            drawn: [
              [28, 0],
              [38, 100],
            ],
          },
        ],
        fade: appear(28),
      },
      {
        shapes: [
          { circle: [284, 286, 46], fill: white },
          { circle: [284, 286, 39], fill: green },
        ],
        pivot: [284, 286],
        scale: pop(30),
      },
      {
        shapes: [
          {
            path: 'M265 281Q270 266 285 266Q296 266 302 275M303 291Q298 306 283 306Q272 306 266 297',
            line: white,
            width: 6,
          },
          { path: 'M303 264L303 276L291 276M265 308L265 296L277 296', line: white, width: 6 },
        ],
        pivot: [284, 286],
        scale: pop(32),
        turn: [
          [34, -180],
          [66, 0],
        ],
      },
      {
        shapes: [
          { circle: [86, 236, 6], fill: blue },
          { circle: [314, 150, 7], fill: orange },
        ],
        fade: appear(38),
      },
    ];
  },

  /** A watch on which the rings close. */
  appleWatchConnections: ({ blue, body, coral, green, screen, sky, soft, sun }) => {
    // A pale full circle serves as the track, and the colored arc is drawn over it within 34
    // frames. The final length depends on the radius: 96% for 48, 92.25% for 33 and 88.5% for 18.
    // The arc has no fade, so its first 2% are visible from the start.
    const ring = (radius: number, line: string, frame: number): Part => ({
      shapes: [
        { circle: [200, 200, radius], line: soft, width: 11, opacity: 0.45 },
        {
          circle: [200, 200, radius],
          line,
          width: 11,
          drawn: [
            [frame, 2],
            [frame + 34, 84 + radius / 4],
          ],
        },
      ],
    });
    // The straps come before the body, which hides their inner ends. The rings' center, 200, 200,
    // is also the center of the screen. Their radii differ by 15 and the lines are 11 wide, so 4
    // pixels stay free between them.
    return [
      {
        shapes: [
          { path: 'M158 136L168 66Q170 56 180 56L220 56Q230 56 232 66L242 136Z', fill: blue },
          { path: 'M158 264L168 334Q170 344 180 344L220 344Q230 344 232 334L242 264Z', fill: blue },
        ],
      },
      { shapes: [{ path: 'M180 76L220 76M180 324L220 324M184 304L216 304', line: sky, width: 5 }] },
      {
        shapes: [
          { rect: [270, 182, 13, 36, 6], fill: sky },
          { rect: [126, 118, 148, 164, 44], fill: body },
          { rect: [136, 128, 128, 144, 35], fill: screen },
        ],
      },
      ring(48, coral, 12),
      ring(33, green, 18),
      ring(18, sky, 24),
      sparkle(308, 126, 18, sun, 50),
      sparkle(96, 280, 13, coral, 55),
    ];
  },
};

/** The scenes of all steps in order. */
export const steps = (palette: Palette): Scene[] =>
  (Object.keys(art) as AnimatedStep[]).map((step) => {
    // These frames refer to the whole animation and come from the app's code, so the drawing
    // follows when the app changes a step's timing.
    const { entry, leave } = FRAMES[step];
    const [from, gone] = [entry.start, leave.end];
    // Keys count from the scene's start, so the start has to be subtracted. If a step enters at
    // 100 and leaves from 190 to 200, the scene stays at full size until key 90 and is gone at key
    // 100.
    const goes = leave.start - from;
    // The scene grows within 14 frames and shrinks to nothing while it leaves. Keys must be in
    // ascending order, so a step has to stay for more than 14 frames before it starts to leave.
    const scale: Key[] = [
      [0, 0],
      [9, 106],
      [14, 100],
      [goes, 100],
      [gone - from, 0],
    ];
    // `to` is the first frame that no longer shows the scene. Adding 1 includes the frame at which
    // the scale reaches 0.
    return { from, to: gone + 1, scale, parts: [ground(palette), ...art[step](palette)] };
  });

/**
 * Skin colors aren't part of the palette, so they stay the same whichever palette is passed.
 */
const SKIN = { light: '#F6C9A0', dark: '#A96B41' };

/** An open hand, with the wrist at the bottom. */
const hand = (x: number, y: number, side: 1 | -1, skin: string, sleeve: string): Shape[] => {
  // A finger is a thick line whose round ends form the fingertip. It begins inside the palm, so no
  // gap shows, and the factor 1.12 spreads the fingers: an offset of 33 at the bottom becomes
  // about 37 at the tip. `side` mirrors the hand.
  const finger = (offset: number, height: number): Shape => ({
    path: `M${x + side * offset} ${y - 40}L${x + side * (offset * 1.12)} ${y - height}`,
    line: skin,
    width: 20,
  });
  // After the four fingers come the thumb, which points towards `side`, then the palm, the wrist
  // and the sleeve. The sleeve is last because it covers the end of the wrist.
  return [
    finger(-33, 92),
    finger(-11, 112),
    finger(11, 108),
    finger(33, 84),
    { path: `M${x + side * 30} ${y + 22}L${x + side * 66} ${y - 24}`, line: skin, width: 21 },
    { rect: [x - 43, y - 54, 86, 96, 30], fill: skin },
    { rect: [x - 27, y + 20, 54, 60, 10], fill: skin },
    { rect: [x - 38, y + 56, 76, 74, 14], fill: sleeve },
  ];
};

/**
 * Lines that shoot out of a point in a fan, one for each color. `near` and `far` are the distances
 * at which a line starts and ends.
 */
const rays = (x: number, y: number, near: number, far: number, colors: string[], frame: number): Part => ({
  shapes: colors.map((line, index) => {
    // The lines are a seventh of a half turn apart, about 25.7 degrees, and the fan is centered on
    // the upward direction. Five colors give about -51, -26, 0, 26 and 51 degrees.
    const angle = ((index - (colors.length - 1) / 2) * Math.PI) / 7;
    const at = (distance: number) =>
      `${(x + distance * Math.sin(angle)).toFixed(1)} ${(y - distance * Math.cos(angle)).toFixed(1)}`;
    // The path starts at the near end, so the line grows outwards when it is drawn.
    return {
      path: `M${at(near)}L${at(far)}`,
      line,
      width: 9,
      drawn: [
        [frame, 0],
        [frame + 9, 100],
      ],
    };
  }),
  fade: appear(frame),
});

/**
 * Two hands swing towards each other and meet, with rays above them at that moment. The animation
 * is a single scene of 76 frames.
 */
export const highFive = (palette: Palette): Scene[] => {
  const { blue, coral, orange, sky, sun } = palette;
  // One set of keys drives both hands, mirrored by `side`. The right hand starts 120 pixels to the
  // right, goes 6 pixels beyond its final place at frame 20 and springs back by frame 26. The turn
  // leans it outwards at first and inwards at the impact. The pivot lies below the wrist, so the
  // hand swings like a forearm.
  const meet = (side: 1 | -1): Pick<Part, 'pivot' | 'move' | 'turn'> => ({
    pivot: [200 + side * 62, 330],
    move: [
      [0, [side * 120, 30]],
      [12, [side * 40, 0]],
      [20, [side * -6, 0]],
      [26, [0, 0]],
    ],
    turn: [
      [0, side * 34],
      [12, side * 22],
      [20, side * -12],
      [28, side * -7],
    ],
  });
  // The rays start at frame 20, when both hands have reached their furthest point. That number has
  // to change together with the keys in `meet`.
  const parts: Part[] = [
    ground(palette),
    { shapes: hand(262, 230, 1, SKIN.dark, orange), ...meet(1) },
    { shapes: hand(138, 230, -1, SKIN.light, blue), ...meet(-1) },
    rays(200, 190, 96, 128, [sky, coral, sun, orange, sky], 20),
  ];
  // The last key is at 75 and `to` is 76, so the final frame shows the hands at rest.
  return [
    {
      from: 0,
      to: 76,
      scale: [
        [0, 40],
        [10, 100],
        [75, 100],
      ],
      parts,
    },
  ];
};

/**
 * A hand with its thumb up swings into place, and rays appear above the thumb. Like the high five,
 * it is one scene of 76 frames.
 */
export const thumb = (palette: Palette): Scene[] => {
  const { blue, coral, green, orange, sky, sun } = palette;
  const shade = '#E4AC7C';
  // Fingers are 32 high and follow each other every 32 pixels, so they touch. The darker line at
  // the lower edge keeps them apart, as they would otherwise merge into one area. It stops short
  // of both rounded ends: for a width of 92 it runs from x 204 to 268, while the finger ends at
  // 280.
  const finger = (y: number, width: number): Shape[] => [
    { rect: [188, y, width, 32, 16], fill: SKIN.light },
    { path: `M204 ${y + 32}L${176 + width} ${y + 32}`, line: shade, width: 3 },
  ];
  // The cuff is drawn over the hand to hide its edge. The pivot lies inside the cuff, so the hand
  // turns at the wrist: from 50 degrees past upright to -16, then to 7 and to rest at frame 29.
  // The rays start at 18, shortly after the thumb has swung furthest.
  const parts: Part[] = [
    ground(palette),
    {
      shapes: [
        { path: 'M184 206Q212 176 212 124', line: SKIN.light, width: 44 },
        { rect: [142, 184, 110, 122, 28], fill: SKIN.light },
        ...finger(180, 92),
        ...finger(212, 98),
        ...finger(244, 92),
        { rect: [188, 276, 80, 30, 15], fill: SKIN.light },
        { rect: [92, 180, 62, 134, 14], fill: blue },
        { rect: [136, 190, 18, 114, 8], fill: sky },
      ],
      pivot: [120, 300],
      turn: [
        [0, 50],
        [14, -16],
        [22, 7],
        [29, 0],
      ],
    },
    rays(214, 138, 62, 90, [coral, sun, green, sky, orange], 18),
  ];
  return [
    {
      from: 0,
      to: 76,
      scale: [
        [0, 30],
        [12, 106],
        [18, 100],
        [75, 100],
      ],
      parts,
    },
  ];
};

/** The volume of a microphone. The bars move up to frame 60, and hardly at all from frame 80 on. */
export const voiceLevel = ({ coral }: Palette): Scene[] => {
  // Each row is a bar and each column a moment, 15 frames apart, in percent of the full height.
  // The first and last values of a row are equal, so frames 0 to 60 can repeat without a jump.
  // Keep them equal when changing a row.
  const heights = [
    [30, 75, 45, 90, 30],
    [60, 100, 35, 80, 60],
    [95, 50, 100, 40, 95],
    [55, 90, 60, 100, 55],
    [35, 65, 95, 50, 35],
  ];
  const parts = heights.map((talking, index): Part => {
    const x = 60 + index * 70;
    // A pair scales the two directions separately. The width stays at 100% and only the height
    // changes: 30 makes a bar of 280 pixels 84 high.
    const beat = (height: number): [x: number, y: number] => [100, height];
    // The pivot is the middle of the bar, so it grows up and down equally. The five talking values
    // take frames 0 to 60, and the bars then sink to 14% by frame 80. Frames 80 and 100 are equal,
    // so the quiet part can repeat as well. More talking values would have to end before frame 80
    // to keep the keys in order.
    return {
      shapes: [{ rect: [x - 18, 60, 36, 280, 18], fill: coral }],
      pivot: [x, 200],
      scale: [
        ...talking.map((height, step): Key => [step * 15, beat(height)]),
        [80, beat(14)],
        [90, beat(18)],
        [100, beat(14)],
      ],
    };
  });
  // A scene requires scale keys, so two equal ones keep this scene at its full size.
  const scale: Key[] = [
    [0, 100],
    [100, 100],
  ];
  // Ending at 101 includes frame 100, which closes the quiet part.
  return [{ from: 0, to: 101, scale, parts }];
};
