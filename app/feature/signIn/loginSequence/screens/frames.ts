export type Frames = { start: number; end: number };

export const FRAMES_A_SECOND = 30;

/** The frames of each step in the animation file. `tools/animations` uses this table to draw the file. */
export const FRAMES = {
  settingUp: { entry: { start: 0, end: 30 }, middle: { start: 30, end: 120 }, leave: { start: 120, end: 132 } },
  appIcon: { entry: { start: 150, end: 210 }, leave: { start: 210, end: 222 } },
  profilePicture: {
    entry: { start: 225, end: 255 },
    middle: { start: 255, end: 285 },
    leave: { start: 285, end: 297 },
  },
  notifications: { entry: { start: 300, end: 375 }, leave: { start: 375, end: 387 } },
  emailNotifications: { entry: { start: 390, end: 450 }, leave: { start: 450, end: 462 } },
  calendarSync: { entry: { start: 465, end: 535 }, leave: { start: 535, end: 547 } },
  appleWatchConnections: { entry: { start: 550, end: 625 }, leave: { start: 625, end: 637 } },
} satisfies Record<string, { entry: Frames; middle?: Frames; leave: Frames }>;
export type AnimatedStep = keyof typeof FRAMES;

/** Returns the frames of a step's animation. `undefined` if the step has none. */
export const getFrames = (step: string, part: 'entry' | 'leave'): Frames | undefined =>
  FRAMES[step as AnimatedStep]?.[part];

/** Returns the duration in milliseconds. */
export const getDuration = (start: number, end: number) => ((end - start) / FRAMES_A_SECOND) * 1000;
