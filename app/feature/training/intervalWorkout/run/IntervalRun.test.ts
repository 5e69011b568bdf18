import { createRest } from '@/common/workouts/exercises';
import type { DailyWorkout, WorkoutExercise } from '@/common/workouts/types';
import { IntervalRun } from '@/feature/training/intervalWorkout/run/IntervalRun';
import type { IntervalWorkflowState } from '@/feature/training/intervalWorkout/types';
import { audioSession } from '@/platform/audioSession/audioSession';
import { openSound } from '@/platform/sound/sound';

jest.mock('@/platform/sound/sound', () => ({ openSound: jest.fn() }));
jest.mock('@/platform/audioSession/audioSession', () => require('@/platform/audioSession/audioSession.web'));
jest.mock('@/common/workouts/voiceFiles', () => {
  const named = (...names: string[]) => Object.fromEntries(names.map((name) => [name, name]));
  const cues = named(
    'firstUp',
    'half',
    'tenSecondsLeft',
    'lastExercise',
    'rest',
    'youDone',
    'willStart',
    'switchSides',
  );
  const voice = { ...cues, welcome: ['welcome'], finish: ['finish'], sec: { 20: '20 s', 40: '40 s' }, min: {} };
  return { VOICE_FILES: { female: voice, empty: 'empty' } };
});

const START = Date.UTC(2025, 4, 2, 10);
/** Moves the clock forward without running timers, like a sleeping phone. */
const sleep = (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000);
const train = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

/** The clips that were played. Each takes half a second. */
const heard: string[] = [];
beforeEach(() => {
  jest.useFakeTimers({ now: START });
  heard.length = 0;
  jest.mocked(openSound).mockImplementation((source: any) => {
    let end: ((isComplete: boolean) => void) | undefined;
    let timer: ReturnType<typeof setTimeout>;
    const finish = (isComplete: boolean) => {
      clearTimeout(timer);
      const onEnd = end;
      end = undefined;
      onEnd?.(isComplete);
    };
    return {
      load: async () => undefined,
      setVolume: jest.fn(),
      release: jest.fn(),
      play(onEnd: typeof end) {
        heard.push(source);
        end = onEnd ?? end;
        timer = setTimeout(() => finish(true), 500);
      },
      pause: () => clearTimeout(timer),
      stop(onStop?: () => void) {
        finish(false);
        onStop?.();
      },
    } as any;
  });
});
const runs: IntervalRun[] = [];
afterEach(() => {
  for (const run of runs.splice(0)) run.dispose();
  jest.useRealTimers();
});

const exercise = (id: number, intervalTime: number): WorkoutExercise => ({
  def: { id, name: `Exercise ${id}`, recordType: 'endurance', intervalTime },
});
/** 40 seconds of exercise, 20 seconds of rest, 40 seconds of exercise. */
const workout = {
  id: 7,
  type: 'workoutInterval',
  status: 'scheduled',
  exercises: [exercise(1, 40), { def: createRest(20) }, exercise(2, 40)],
} as DailyWorkout;

const open = async (plan: Partial<ConstructorParameters<typeof IntervalRun>[0]> = {}) => {
  let kept: IntervalWorkflowState | undefined;
  const keep = (state: IntervalWorkflowState) => {
    kept = JSON.parse(JSON.stringify(state));
  };
  const run = new IntervalRun({ workout, voice: 'female', keep, onWatchConnected: jest.fn(), ...plan });
  runs.push(run);
  run.downloadVoices();
  await train(3);
  return { run, getKept: () => kept };
};
const placeOf = (run: IntervalRun) => {
  const { currentIndex, elapsedTime, intervalProgress, timerStatus } = run.getState();
  return [timerStatus, currentIndex, elapsedTime, intervalProgress];
};

test('after the phone has slept, the run continues at the correct time, or has ended at the correct second', async () => {
  const { run } = await open();
  run.start();
  await train(10);
  expect(placeOf(run)).toEqual(['inProgress', 0, 30, 10]);
  sleep(45);
  run.catchUp();
  expect(placeOf(run)).toEqual(['inProgress', 1, 5, 55]);
  sleep(3600);
  run.catchUp();
  expect(placeOf(run)).toEqual(['completed', 3, 0, 100]);
  expect(run.getTimes()).toEqual({
    startTime: '2025-05-02 10:00:03',
    endTime: '2025-05-02 10:01:43',
    workDuration: 100,
  });
  run.onPrev();
  expect(run.getState().currentIndex).toBe(3);
});

test("setting the clock back doesn't change the progress of the run", async () => {
  const { run } = await open();
  run.start();
  await train(50);
  sleep(-3600);
  await train(10);
  expect(placeOf(run)).toEqual(['inProgress', 1, 1, 59]);
  await train(41);
  expect(placeOf(run)[0]).toBe('completed');
  expect(run.getTimes().workDuration).toBe(100);
});

test("pauses and skipped items don't count as work, also if the run ends during a pause", async () => {
  const { run } = await open();
  run.start();
  await train(15);
  run.onNext();
  await train(5);
  run.pause();
  sleep(600);
  run.onNext();
  expect(placeOf(run)).toEqual(['paused', 2, 40, 60]);
  run.resume();
  await train(10);
  run.pause();
  sleep(600);
  run.endEarly();
  expect(placeOf(run)).toEqual(['paused', 2, 30, 70]);
  expect(run.getTimes().workDuration).toBe(30);
  run.resume();
  expect(placeOf(run)[0]).toBe('paused');
});

test("after a kill of the app the run opens paused, and the time in between doesn't count", async () => {
  const { run, getKept } = await open();
  run.start();
  await train(50);
  run.dispose();
  sleep(7200);
  const second = (await open({ kept: getKept() })).run;
  expect(placeOf(second)).toEqual(['paused', 1, 10, 50]);
  second.resume();
  await train(50);
  expect(placeOf(second)[0]).toBe('completed');
  expect(second.getTimes()).toMatchObject({ startTime: '2025-05-02 10:00:03', workDuration: 100 });
});

test('a workout that was ended early continues with its previous duration, or starts over', async () => {
  const saved = {
    status: 'tracked',
    intervalProgress: 70,
    workDuration: 65,
    startTime: '2025-05-01 08:00:00',
  } as const;
  const { run } = await open({ workout: { ...workout, ...saved } });
  run.start();
  await train(30);
  expect(run.getTimes()).toMatchObject({ startTime: '2025-05-01 08:00:00', workDuration: 95 });

  const again = (await open({ workout: { ...workout, ...saved }, startOver: true })).run;
  expect(placeOf(again)).toEqual(['prepare', 0, 40, 0]);
  again.start();
  await train(100);
  expect(again.getTimes().workDuration).toBe(100);
});

test('the saved workout has the exercises of the run, also if the trainer has replaced them meanwhile', async () => {
  const { run } = await open();
  run.start();
  await train(100);
  const moved = { ...workout, date: '2025-05-03' };
  const replaced = { ...moved, exercises: [exercise(3, 60)] };
  const done = { ...moved, markAsComplete: true, intervalProgress: 100, workDuration: 100 };
  expect(run.getDone(replaced)).toMatchObject(done);
  // If the exercises are the same, their newest data is used.
  const [first, ...others] = workout.exercises ?? [];
  const exercises = [{ ...first, dailyExerciseID: 9 }, ...others];
  expect(run.getDone({ ...moved, exercises })).toMatchObject({ ...done, exercises });
});

test("other apps' music is quiet while the voice speaks, but not during a pause", async () => {
  const held = new Set<object>();
  jest.spyOn(audioSession, 'claim').mockImplementation(() => {
    const claim = {};
    held.add(claim);
    return () => held.delete(claim);
  });
  const { run } = await open();
  expect(held.size).toBe(0);
  run.start();
  await train(0.2);
  expect(held.size).toBe(1);
  run.pause();
  await train(60);
  expect(held.size).toBe(0);
  run.resume();
  await train(0.2);
  expect(held.size).toBe(1);
  run.onNext();
  await train(0.2);
  expect(held.size).toBe(1);
  await train(5);
  expect(held.size).toBe(0);
});

test('the voice announces the next item, half-time, the last ten seconds and the end, and is silent during a pause', async () => {
  const { run } = await open();
  expect(heard.splice(0)).toEqual(['welcome', 'willStart']);
  run.start();
  await train(0.6);
  run.pause();
  await train(60);
  expect(heard.splice(0)).toEqual(['firstUp', '40 s']);
  run.resume();
  await train(58.9);
  expect(heard.splice(0)).toEqual(['40 s', 'half', 'tenSecondsLeft', 'rest', '20 s']);
  await train(45);
  expect(heard.splice(0)).toEqual(['lastExercise', '40 s', 'half', 'tenSecondsLeft', 'youDone', 'finish']);
});
