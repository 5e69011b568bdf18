/*
 * Supplies the pictures for cardio activities, equipment, muscles and movements. Most activities
 * are ready icons from `draw`, and those drawn here use `activity`, which only fills. Equipment
 * goes through `thing`, or through `solid` if the whole outline is tinted. Movements use `figure`,
 * and muscles hand a side, a part of the body and a path to `muscle`. The helpers here share a
 * grid of 24 by 24 and take bare path data, so shapes can be joined as strings before they are
 * wrapped.
 */
import { muscle } from '../body';
import { draw } from '../phosphor';
import type { Picture, PictureTable } from '../types';

/**
 * A circle as path data, so that it can be joined to other shapes in one path. It takes two half
 * arcs, because an arc that ends where it starts draws nothing. For 12, 12 and 9.5 it starts at
 * 2.5, 12, goes 19 to the right and then 19 back. The pen stays at the left edge, so whatever
 * follows should begin with a capital M. All circles run in the same direction. A circle inside
 * another is therefore only a hole thanks to the even-odd rule, as with the ball of `pickleball`
 * or the ring of `tape`.
 */
const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0`;

/** A drawing of 24 by 24 with lines. `body` is a lighter area behind them. */
const thing = (lines: string, body = ''): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="${body}" fill="currentColor" fill-opacity=".22" fill-rule="evenodd"/><path d="${lines}" fill="none" stroke="currentColor" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round"/></svg>`,
  size: 36,
  color: '#2B3A4A',
});
/**
 * Uses the outline twice, as a line and as the lighter area, while the details are only lines.
 * Close the outline with z: a fill closes itself, but the line would keep a gap. The details are
 * appended to the same path, so they must start with a capital M, or they would continue from
 * where the outline ended. An inner loop in the outline stays untinted, as in `dring`. Where only
 * a part should be tinted, such as the roller of `balanceBoard`, call `thing` with its own `body`.
 */
const solid = (outline: string, details = ''): Picture => thing(outline + details, outline);

/** The size of an activity's picture where it replaces a video. */
const ACTIVITY = 84;

/** A filled shape, like the filled icons of Phosphor. */
const activity = (path: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="${path}" fill="currentColor" fill-rule="evenodd"/></svg>`,
  size: ACTIVITY,
});

/** A person whose moving parts are darker than the rest. */
const figure = (moving: string, still = ''): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"><path d="${still}" stroke-opacity=".3"/><path d="${moving}"/></svg>`,
  size: 36,
  color: '#2B3A4A',
});

/**
 * Related drawings share measures, so change them together. The three boxes stand on 21 with tops
 * at 15.5, 9.5 and 3.5, which is 6 units for each step, and the lines across mark the steps.
 * `push` and `pull` have the same person and differ in the arrow. In `contraLateral` the dark leg
 * is on the other side from the dark arm, in `ipsiLateral` on the same side. `figure` takes the
 * moving parts first but draws them last, on top. In `cardio`, a later key would replace an equal
 * one from the spread.
 */
export default {
  cardio: {
    ...draw(
      {
        run: 'person-simple-run-fill',
        walk: 'person-simple-walk-fill',
        elliptical: 'sneaker-move-fill',
        ride: 'person-simple-bike-fill',
        row: 'boat-fill',
        stairs: 'steps-bold',
        swim: 'person-simple-swim-fill',
        hike: 'person-simple-hike-fill',
        jumpRope: 'infinity-bold',
        other: 'heartbeat-fill',
        americanFootball: 'football-helmet-fill',
        australianFootball: 'football-bold',
        basketball: 'basketball-fill',
        baseball: 'baseball-fill',
        cricket: 'cricket-fill',
        hockey: 'hockey-fill',
        rugby: 'football-fill',
        skiing: 'person-simple-ski-fill',
        snowboarding: 'person-simple-snowboard-fill',
        squash: 'racquet-fill',
        softball: 'baseball-helmet-fill',
        soccer: 'soccer-ball-fill',
        tennis: 'tennis-ball-fill',
        tableTennis: 'ping-pong-fill',
        yoga: 'flower-lotus-fill',
        volleyball: 'volleyball-fill',
        pilates: 'person-simple-tai-chi-fill',
        crossFit: 'tire-fill',
        fitnessClass: 'users-three-fill',
        dancing: 'disco-ball-fill',
        hiit: 'lightning-fill',
        golf: 'golf-fill',
        martialArts: 'boxing-glove-fill',
        otherSports: 'medal-fill',
        strengthTraining: 'barbell-fill',
        functionalStrengthTraining: 'person-simple-throw-fill',
        coreTraining: 'target-bold',
        flexibility: 'person-arms-spread-fill',
        surfing: 'waves-bold',
        gymnastics: 'person-simple-circle-fill',
        handball: 'hand-grabbing-fill',
      },
      ACTIVITY,
    ),
    badminton: activity(`M2 9l2.5-1.5L4 4l3.5.5L9 2l9 11-5 5z${circle(18.5, 18.5, 3.5)}`),
    paddling: activity('M2 2q5-1 7 4L6 9Q1 7 2 2zM22 22q-5 1-7-4l3-3q5 2 4 7zM7.5 9L9 7.5l7.5 7.5-1.5 1.5z'),
    pickleball: activity(
      circle(12, 12, 10) +
        circle(12, 12, 1.7) +
        [7, 17].map((x) => circle(x, x, 1.7) + circle(x, 24 - x, 1.7)).join(''),
    ),
    skating: { glyph: 'solid/person-skating', size: ACTIVITY },
    traditionalStrengthTraining: { glyph: 'solid/dumbbell', size: ACTIVITY },
  },
  equipment: {
    agilityLadder: thing('M7 2v20M17 2v20M7 5h10M7 9.7h10M7 14.3h10M7 19h10'),
    balanceBoard: thing(`M2.5 15.5L21.5 9.5${circle(12, 16.5, 4)}`, circle(12, 16.5, 4)),
    bands: thing('M5.5 9C6 22 18 22 18.5 9M5.5 9L2.5 4h6zM18.5 9l-3-5h6z', 'M5.5 9L2.5 4h6zM18.5 9l-3-5h6z'),
    barbell: thing('M1.5 12h21M6 6.5v11M18 6.5v11M3.7 9v6M20.3 9v6'),
    battlingRope: thing('M2 5v14M2 9c3.5-6 5 5 9 0s6 4 11-1M2 15c3.5-6 5 5 9 0s6 4 11-1'),
    bench: solid('M2.5 10h19v3.5h-19z', 'M6 13.5v6M18 13.5v6M4 19.5h4M16 19.5h4'),
    bike: thing(`${circle(7, 16, 4)}M7 16l4-7h6l2 8M11 9V6M8.5 6h5M17 9l1-4h3M4 21.5h16`, circle(7, 16, 4)),
    bodyWeight: thing(`${circle(12, 4.5, 2.3)}M5 4.5L7 10l5-1 5 1 2-5.5M12 9v6M12 15l-3.5 7M12 15l3.5 7`),
    bosu: solid('M4 14.5a8 8 0 0 1 16 0z', 'M2.5 14.5h19v3h-19zM7 11.5a5.5 5.5 0 0 1 3-3'),
    box: solid('M12 2.5l8 4.5v10l-8 4.5L4 17V7z', 'M4 7l8 4.5L20 7M12 11.5v10'),
    '6InchBox': solid('M3 15.5h18V21H3z'),
    '12InchBox': solid('M3 9.5h18V21H3z', 'M3 15.2h18'),
    '18InchBox': solid('M3 3.5h18V21H3z', 'M3 9.3h18M3 15.2h18'),
    plyoBox: solid('M8 4h8l4.5 16h-17z', 'M10 9.5h4'),
    cable: thing(`M5 2.5v19M2.5 21.5h6M5 4.5h8${circle(15, 4.5, 2)}M17 4.5v9M17 13.5l-3.5 5h7z`),
    cone: solid('M10.8 3h2.4L18 19H6z', 'M3 21h18M8.5 11h7M7.3 15h9.4'),
    dring: solid('M5 3h6a9 9 0 0 1 0 18H5zM9 7.5h2a4.5 4.5 0 0 1 0 9H9z'),
    dumbbell: solid('M3 7.5h5v9H3zM16 7.5h5v9h-5z', 'M8 12h8'),
    ezBar: thing('M1.5 12H7l2.5-2.5L12 14l2.5-4.5L17 12h5.5M4.5 7v10M19.5 7v10'),
    foamRoller: thing(
      'M5.5 7h13a2.5 5 0 0 1 0 10h-13zM5.5 7a2.5 5 0 0 0 0 10a2.5 5 0 0 0 0-10M11 9.5v5M14 9.5v5M17 9.5v5',
      'M5.5 7h13a2.5 5 0 0 1 0 10h-13z',
    ),
    halfRoller: solid('M2.5 17.5a5 7 0 0 1 10 0z', 'M7.5 10.5h9a5 7 0 0 1 5 7h-9'),
    hurdle: solid('M3.5 6h17v3.5h-17z', 'M5.5 9.5V20M18.5 9.5V20M3 20h5M16 20h5'),
    jumpRope: thing(
      'M5 2.5h3v7H5zM16 2.5h3v7h-3zM6.5 9.5C6.5 15 22 15 20 19.5c-1.5 3-14.5 3-16 0C2 15 17.5 15 17.5 9.5',
      'M5 2.5h3v7H5zM16 2.5h3v7h-3z',
    ),
    kettlebells: solid('M8.5 9.5a7 7 0 1 0 7 0z', 'M8.5 9.5L7 5q-.5-2.5 2-2.5h6q2.5 0 2 2.5l-1.5 4.5'),
    lacrosseBall: thing(
      `M3 21l8-8M11 13c-2-5 3-10 9.5-9.5C21 10 16 15 11 13M13 9l4 3.5M15.5 6l3.5 3.5`,
      circle(15.5, 8.5, 3),
    ),
    landmine: thing('M2.5 20.5h8M6 20.5V18M6 18L21 6M14.5 5.5l6 8', 'M2.5 18h8v2.5h-8z'),
    lightWeight: thing(`${circle(6, 12, 3)}${circle(18, 12, 3)}M9 12h6`, circle(6, 12, 3) + circle(18, 12, 3)),
    machine: thing('M3 2.5h9v19H3zM3 12h9M3 15h9M3 18h9M7.5 2.5V12M12 5h6v5M15 15.5h6M18 15.5v6', 'M3 12h9v9.5H3z'),
    mat: thing(`M17 17.5H2.5${circle(17, 12.5, 5)}M17 9.8a2.7 2.7 0 1 0 2.7 2.7`, circle(17, 12.5, 5)),
    medicineBall: solid(circle(12, 12, 9), `${circle(12, 12, 3)}M12 3v6M12 15v6M3 12h6M15 12h6`),
    miniband: thing(
      'M3.5 9a8.5 3.5 0 1 0 17 0a8.5 3.5 0 1 0-17 0v5a8.5 3.5 0 0 0 17 0V9',
      'M3.5 9v5a8.5 3.5 0 0 0 17 0V9a8.5 3.5 0 0 1-17 0',
    ),
    partner: thing(
      `${circle(6, 5, 2)}${circle(18, 5, 2)}M6 8.5V15M18 8.5V15M6 10l6-2.5 6 2.5M6 15l-2 6.5M6 15l2.5 6.5M18 15l-2.5 6.5M18 15l2 6.5`,
    ),
    plate: solid(circle(12, 12, 9.5), `${circle(12, 12, 2)}M6 9.5a6.5 6.5 0 0 1 3-3M18 14.5a6.5 6.5 0 0 1-3 3`),
    powerWheel: solid(circle(12, 12, 6.5), `${circle(12, 12, 2.5)}M1.5 12h4M18.5 12h4`),
    pullUpBar: thing(`M2 4h20M8 4l1.5 6h5L16 4${circle(12, 7, 1.5)}M12 10v6M12 16l-2 6M12 16l2 6`),
    ropeHandle: solid(circle(6, 19, 2.5) + circle(18, 19, 2.5), `${circle(12, 3.5, 1.5)}M12 5L7 16.7M12 5l5 11.7`),
    sandBag: solid('M5 8h14q3 4 0 9H5q-3-5 0-9z', 'M8.5 8v9M15.5 8v9M9.5 8q0-3 2.5-3t2.5 3'),
    slamBall: solid(circle(12, 9.5, 6.5), 'M4 21h16M4.5 17.5L3 16M19.5 17.5L21 16M9 6.5a4 4 0 0 1 3-1'),
    sled: thing('M2 17q0 3 3 3h17M8 20V5M17 20V5M8 12h9M10 15h5v5h-5z', 'M10 15h5v5h-5z'),
    sliders: thing(
      'M2 8a6.5 3 0 1 0 13 0a6.5 3 0 1 0-13 0M9 16a6.5 3 0 1 0 13 0a6.5 3 0 1 0-13 0',
      'M2 8a6.5 3 0 1 0 13 0a6.5 3 0 1 0-13 0M9 16a6.5 3 0 1 0 13 0a6.5 3 0 1 0-13 0',
    ),
    smithMachine: thing('M5 21.5v-19h14v19M2.5 21.5h5M16.5 21.5h5M1.5 12h21M8 8.5v7M16 8.5v7'),
    steelBell: solid('M10 8.5a6.5 6.5 0 1 0 4 0z', 'M10 8.5L8.5 3h7L14 8.5M9.8 6h4.4'),
    superband: thing(
      'M8 2.5h8q2.5 0 2.5 2.5v14q0 2.5-2.5 2.5H8q-2.5 0-2.5-2.5V5q0-2.5 2.5-2.5zM8.5 5.5h7v13h-7z',
      'M8 2.5h8q2.5 0 2.5 2.5v14q0 2.5-2.5 2.5H8q-2.5 0-2.5-2.5V5q0-2.5 2.5-2.5zM8.5 5.5h7v13h-7z',
    ),
    suspension: thing('M8 2h8M12 2v5M12 7l-6 9M12 7l6 9M6 16l-3 5h6zM18 16l-3 5h6z', 'M6 16l-3 5h6zM18 16l-3 5h6z'),
    swissBall: solid(circle(12, 12, 9.5), 'M2.5 12q9.5 4 19 0M4.5 6.5q7.5 3 15 0M4.5 17.5q7.5 3 15 0'),
    tank: thing(`M3 11h15v5H3z${circle(7, 18, 2.5)}${circle(15, 18, 2.5)}M18 13l2-9M6 11V4`, 'M3 11h15v5H3z'),
    tape: thing(`${circle(11, 11, 8)}${circle(11, 11, 3)}M11 19h11v-2`, circle(11, 11, 8) + circle(11, 11, 3)),
    '2tennisBalls': solid(
      circle(7.5, 9, 5) + circle(16.5, 15, 5),
      'M4 5.5q3.5 3.5 0 7M11 5.5q-3.5 3.5 0 7M13 11.5q3.5 3.5 0 7M20 11.5q-3.5 3.5 0 7',
    ),
    terraCore: solid('M3 9.5q0 8 9 8t9-8z', 'M2 7.5h20v2H2zM7 13h2M15 13h2'),
  },
  muscles: {
    abductors: muscle('front', 'legs', 'M33 99q-6 10-2 22q5-8 6-20z'),
    abs: muscle('front', 'trunk', 'M42 62h7v8h-7zM42 72h7v8h-7zM43 82h6v9h-5z'),
    adductors: muscle('front', 'legs', 'M49 106q-9 2-6 24q6-6 6-24z'),
    lowerBack: muscle('back', 'trunk', 'M49 74l-9 8 2 12h7z'),
    middleBack: muscle('back', 'trunk', 'M49 52l-10 5 1 12 9 5z'),
    bicep: muscle('front', 'trunk', 'M23 50q6 2 3 14q-3 7-6 5q-4-8 3-19z'),
    calves: muscle('back', 'legs', 'M38 146q-6 12 1 28h5q5-16-1-28z'),
    chestInner: muscle('front', 'head', 'M49 44l-6 2v10l6 2z'),
    chestMid: muscle('front', 'head', 'M49 50l-18-2q-1 8 5 10q8 1 13-1z'),
    chestUpper: muscle('front', 'head', 'M49 43q-8-3-17-3l-2 7 19 3z'),
    forearms: muscle('front', 'trunk', 'M18 76q5 2 3 13l-5 12q-4-1-3-9z'),
    glutes: muscle('back', 'legs', 'M49 94q-15-2-15 9q1 10 10 9q6-1 5-8z'),
    hamstrings: muscle('back', 'legs', 'M35 114q-4 14 2 26h8q4-14 3-26q-6 3-13 0z'),
    lats: muscle('back', 'trunk', 'M30 52q2 16 17 32v-10q-6-8-9-18z'),
    neck: muscle('front', 'head', 'M44 25l2 12 4 2V28z'),
    obliques: muscle('front', 'trunk', 'M36 62l5 3v26l-5-1 2-10z'),
    quads: muscle('front', 'legs', 'M35 108q-5 16 2 30h8q5-12 1-30q-6-4-11 0z'),
    shoulderFront: muscle('front', 'head', 'M33 39q-6 2-6 14q6-2 8-8z'),
    shoulderRear: muscle('back', 'head', 'M34 40q-12 0-13 12q8 2 12-5z'),
    shoulderSide: muscle('front', 'head', 'M27 39q-9 2-8 17q5 0 6-6z'),
    traps: muscle('back', 'head', 'M49 26h-4v8l-13 5 9 6 8 20z'),
    triceps: muscle('back', 'trunk', 'M21 50q7 2 5 14q-3 8-7 7q-4-8 2-21z'),
  },
  movements: {
    push: figure('M8 10h6M16.5 10H22M19.5 7.5L22 10l-2.5 2.5', `${circle(8, 4.5, 2)}M8 7.5V14M8 14l-3 7M8 14l3 7`),
    pull: figure('M8 10h6M22 10h-5.5M19 7.5L16.5 10l2.5 2.5', `${circle(8, 4.5, 2)}M8 7.5V14M8 14l-3 7M8 14l3 7`),
    squat: figure('M7 14.5h6.5L12 21h3', `${circle(10.5, 4.5, 2)}M10 7.5l-3 7M9.5 9.5h7.5`),
    hinge: figure('M8 11.5l8.5-2M3.5 7q1-4 5-4.5M3 4l.5 3 3-.5', `${circle(19.5, 8, 2)}M8 11.5V21h2.5M15 10v6`),
    lunge: figure('M11 13.5h6V21h2M11 13.5L7.5 19.5 3 21', `${circle(11, 4.5, 2)}M11 7.5v6M11 9.5l4 2`),
    rotation: figure(
      'M4.5 11.5q0 4 7.5 4t7.5-4M22 14l-2.5-2.5L17 14',
      `${circle(12, 4, 2)}M12 7v7M7.5 9h9M12 14l-3 7.5M12 14l3 7.5`,
    ),
    carry: figure(
      'M7.5 9v4M16.5 9v4M5 13h5v4.5H5zM14 13h5v4.5h-5z',
      `${circle(12, 4, 2)}M12 7v7M7.5 9h9M12 14l-2 7.5M12 14l2 7.5`,
    ),
    balance: figure('M5 8.5l7 .5 7-.5M12 14l6 1.5', `${circle(12, 4, 2)}M12 7v14.5M9.5 21.5h5`),
    jump: figure(
      'M6 21.5h12M8 18.5v-2M12 18.5v-2M16 18.5v-2',
      `${circle(12, 3.5, 2)}M6.5 4L12 8l5.5-4M12 6.5V10M12 10l-4 2 1 2.5M12 10l4 2-1 2.5`,
    ),
    bilateral: figure('M5.5 4.5L12 9l6.5-4.5', `${circle(12, 4, 2)}M12 7v7M12 14l-4 7.5M12 14l4 7.5`),
    uniLateral: figure('M5.5 4.5L12 9', `${circle(12, 4, 2)}M12 9l5.5 4M12 7v7M12 14l-4 7.5M12 14l4 7.5`),
    contraLateral: figure('M5.5 4.5L12 9M12 14l7 4.5', `${circle(12, 4, 2)}M12 9l5.5 4M12 7v7M12 14l-3 7.5`),
    ipsiLateral: figure('M5.5 4.5L12 9M12 14l-7 4.5', `${circle(12, 4, 2)}M12 9l5.5 4M12 7v7M12 14l3 7.5`),
    alternating: figure(
      'M3 13.5v-10M1 5.5l2-2 2 2M21 3.5v10M19 11.5l2 2 2-2M7 5.5L12 9l5 4',
      `${circle(12, 4, 2)}M12 7v7M12 14l-4 7.5M12 14l4 7.5`,
    ),
  },
} satisfies PictureTable;
