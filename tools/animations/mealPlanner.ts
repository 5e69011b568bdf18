/*
 * Draws the four scenes of the meal planner's disclaimer animation as data that toLottie can
 * convert. Small functions return the shapes of a plate, a salad and a fish around a given point,
 * and the scene functions combine them into moving parts. The exported function then pairs each
 * scene with its span of frames, which comes from the app's own code, so that the animation and
 * the app agree on the timing. Key frames inside a scene count from the start of that scene, and
 * parts that come later in a list lie in front.
 */
import { disclaimerFrames } from '@/feature/nutrition/mealPlanner/components/plan/disclaimerFrames';
import type { Key, Part, Scene, Shape } from './lottie';
import { appear, ground, type Palette, pop, sparkle } from './scenes';

/**
 * The order creates the look: the full circle in `soft` remains visible only as a rim 4 pixels
 * wide around the `paper` circle. Food has to be added after these shapes, or the plate would
 * cover it.
 */
const plate = (x: number, y: number, radius: number, { paper, soft }: Palette): Shape[] => [
  { circle: [x, y, radius], fill: soft },
  { circle: [x, y, radius - 4], fill: paper },
  { circle: [x, y, radius * 0.68], line: soft, width: 3 },
];

/** A salad with tomatoes, seen from above. */
const salad = (x: number, y: number, size: number, { coral, green }: Palette): Shape[] => {
  // Two curves between a left and a right tip form a leaf. Their control points lie `size` above
  // and below the middle, but a quadratic curve reaches only half of that, so a leaf of size 30 is
  // 60 wide and 30 high.
  const leaf = (dx: number, dy: number): Shape => ({
    path: `M${x + dx - size} ${y + dy}Q${x + dx} ${y + dy - size} ${x + dx + size} ${y + dy}Q${x + dx} ${y + dy + size} ${x + dx - size} ${y + dy}Z`,
    fill: green,
  });
  // The tomatoes come last so that they lie on the leaves.
  return [
    leaf(-size * 0.7, -size * 0.5),
    leaf(size * 0.6, -size * 0.3),
    leaf(0, size * 0.7),
    { circle: [x + size * 0.2, y - size * 0.7, size * 0.42], fill: coral },
    { circle: [x - size * 0.6, y + size * 0.4, size * 0.42], fill: coral },
  ];
};

/** A fish with lemon. */
const fish = (x: number, y: number, size: number, { orange, sun, white }: Palette): Shape[] => [
  {
    path: `M${x - size * 1.3} ${y}Q${x - size * 0.3} ${y - size} ${x + size * 0.8} ${y}L${x + size * 1.4} ${y - size * 0.5}L${x + size * 1.4} ${y + size * 0.5}L${x + size * 0.8} ${y}Q${x - size * 0.3} ${y + size} ${x - size * 1.3} ${y}Z`,
    fill: orange,
  },
  { circle: [x - size * 0.8, y - size * 0.12, size * 0.1], fill: white },
  { circle: [x + size * 0.2, y + size * 0.95, size * 0.34], fill: sun },
];

/** A ring around a plate closes until it shows the day's goal. */
const guide = (palette: Palette): Part[] => {
  const { coral, green, sky, soft, sun } = palette;
  // `share` is the arc's length in percent of the circle and `turn` is where it starts, in degrees
  // clockwise from the top. The sky arc covers 36%, or 129.6 degrees, and the next one starts at
  // 144, which leaves a gap of 14.4 degrees for the round line ends. Two equal keys hold the angle
  // still, because a part without turn keys isn't rotated at all.
  const arc = (line: string, turn: number, share: number, frame: number): Part => ({
    shapes: [
      {
        circle: [200, 200, 124],
        line,
        width: 18,
        drawn: [
          [frame, 0],
          [frame + 14, share],
        ],
      },
    ],
    pivot: [200, 200],
    turn: [
      [0, turn],
      [1, turn],
    ],
    fade: appear(frame),
  });
  return [
    { shapes: [{ circle: [200, 200, 124], line: soft, width: 18, opacity: 0.5 }] },
    arc(sky, 0, 36, 10),
    arc(sun, 144, 26, 18),
    arc(coral, 252, 24, 26),
    { shapes: [...plate(200, 200, 92, palette), ...salad(200, 200, 30, palette)], pivot: [200, 200], scale: pop(2) },
    sparkle(318, 92, 16, green, 34),
  ];
};

/** Two dishes change places. */
const swap = (palette: Palette): Part[] => {
  const { blue, sky } = palette;
  // The offsets are relative to the dish's own place. With side 1 the dish goes from x 125 to 275
  // and bends downwards by up to 46 pixels. With side -1 it goes from 275 to 125 and bends
  // upwards. The 150 at the end must equal the distance between the two plates.
  const path = (side: 1 | -1): Key[] => [
    [14, [0, 0]],
    [24, [side * 40, side * 46]],
    [40, [side * 132, side * 30]],
    [48, [side * 150, 0]],
  ];
  const arrow = (side: 1 | -1, frame: number): Part => {
    // Side 1 puts the arrow below the dishes at y 308, with its tip on the left at x 152. Side -1
    // puts it above them at y 92, with its tip on the right at x 248.
    const y = 200 + side * 108;
    const tip = 200 - side * 48;
    return {
      shapes: [
        {
          path: `M${200 + side * 48} ${y}L${tip} ${y}M${tip + side * 16} ${y - 16}L${tip} ${y}L${tip + side * 16} ${y + 16}`,
          line: side === 1 ? blue : sky,
          width: 10,
        },
      ],
      fade: appear(frame),
    };
  };
  return [
    arrow(1, 30),
    arrow(-1, 34),
    {
      shapes: [...plate(125, 200, 66, palette), ...salad(125, 200, 22, palette)],
      pivot: [125, 200],
      move: path(1),
    },
    {
      shapes: [...plate(275, 200, 66, palette), ...fish(275, 196, 26, palette)],
      pivot: [275, 200],
      move: path(-1),
    },
  ];
};

/** One of several foods, which the user can't eat, is removed. */
const avoid = (palette: Palette): Part[] => {
  const { blue, body, coral, green, orange, paper, sky, soft } = palette;
  // The pivot is at the bottom of the jar, where the shelf begins, so the jar grows upwards from
  // the shelf. `content` comes last and lies in front of the glass.
  const jar = (x: number, lid: string, frame: number, content: Shape[]): Part => ({
    shapes: [
      { rect: [x - 38, 146, 76, 104, 18], fill: paper },
      { rect: [x - 38, 190, 76, 60, 18], fill: soft },
      { rect: [x - 32, 128, 64, 22, 7], fill: lid },
      ...content,
    ],
    pivot: [x, 250],
    scale: pop(frame),
  });
  // The x offsets are relative to 200, so these nuts fit only the jar in the middle.
  const nuts = [
    [-14, 218],
    [12, 212],
    [0, 232],
  ].map(([dx, y]): Shape => ({ circle: [200 + dx, y, 11], fill: orange }));
  // The middle jar rises by 34 pixels into the sign while the sign is being drawn. The stroke's
  // ends are about 65 pixels from the circle's center, so they meet the line at radius 66.
  return [
    { shapes: [{ rect: [70, 250, 260, 14, 7], fill: body }] },
    jar(108, green, 2, [{ circle: [108, 218, 15], fill: green }]),
    {
      ...jar(200, coral, 6, nuts),
      move: [
        [36, [0, 0]],
        [52, [0, -34]],
      ],
    },
    jar(292, sky, 10, [{ path: 'M292 202Q308 222 292 234Q276 222 292 202Z', fill: blue }]),
    {
      shapes: [
        {
          circle: [200, 166, 66],
          line: coral,
          width: 14,
          drawn: [
            [30, 0],
            [46, 100],
          ],
        },
        {
          path: 'M154 212L246 120',
          line: coral,
          width: 14,
          drawn: [
            [44, 0],
            [54, 100],
          ],
        },
      ],
      fade: appear(30),
    },
  ];
};

/** The table is laid after all questions have been answered. */
const start = (palette: Palette): Part[] => {
  const { coral, green, ink, sky, sun, white } = palette;
  return [
    { shapes: [...plate(200, 200, 100, palette)], pivot: [200, 200], scale: pop(0) },
    {
      shapes: [
        { path: 'M72 130L72 176M60 130L60 160Q60 176 72 176Q84 176 84 160L84 130M72 176L72 272', line: ink, width: 9 },
        { path: 'M328 130Q308 162 326 196L328 196L328 272M328 130L328 196', line: ink, width: 9 },
      ],
      fade: appear(4),
    },
    { shapes: [{ circle: [200, 200, 52], fill: green }], pivot: [200, 200], scale: pop(6) },
    {
      shapes: [
        {
          path: 'M176 202L194 220L226 184',
          line: white,
          width: 13,
          drawn: [
            [12, 0],
            [22, 100],
          ],
        },
      ],
      fade: appear(12),
    },
    sparkle(286, 96, 18, sun, 14),
    sparkle(112, 108, 13, sky, 17),
    sparkle(290, 300, 13, coral, 19),
  ];
};

/** The scenes for the three pages of the meal planner's terms, and the last scene. Each stays until the next one begins. */
export const disclaimer = (palette: Palette): Scene[] => {
  const { pages, end } = disclaimerFrames;
  // The order must match the pages, with `start` for the final span. A further page needs its own
  // function before `start`, since both lists are matched by index.
  const arts = [guide, swap, avoid, start];
  // A scene ends on the frame at which the next begins, so there is neither a gap nor an overlap.
  // The last one has no successor and ends one frame after `end`, because `to` itself is no longer
  // shown.
  return [...pages, end].map((frames, index, all) => ({
    from: frames.start,
    to: all[index + 1]?.start ?? frames.end + 1,
    scale: [
      [0, 60],
      [8, 104],
      [12, 100],
    ],
    parts: [ground(palette), ...arts[index](palette)],
  }));
};
