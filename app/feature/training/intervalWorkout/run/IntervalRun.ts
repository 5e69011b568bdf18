import isEqual from 'fast-deep-equal';
import { haptic } from '@/common/feedback/haptic';
import { HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { markAsComplete } from '@/common/workouts/dailyWorkouts';
import { downloadVoices, type Voice } from '@/common/workouts/exerciseSounds';
import type { DailyWorkout } from '@/common/workouts/types';
import { type WorkoutClock, workoutClock } from '@/common/workouts/workoutClock';
import { IntervalTimer } from '@/feature/training/intervalWorkout/run/IntervalTimer';
import { WELCOME } from '@/feature/training/intervalWorkout/run/planCues';
import { buildRunItems, getPlace, getTotal, isLastItem, isRest } from '@/feature/training/intervalWorkout/run/runItems';
import { WorkoutPlayer } from '@/feature/training/intervalWorkout/run/WorkoutPlayer';
import type { IntervalWorkflowState, RunItem, RunTimes } from '@/feature/training/intervalWorkout/types';

type Plan = {
  workout: DailyWorkout;
  voice: Voice;
  /** The stored state of an interval workout that a kill of the app has interrupted. */
  kept?: IntervalWorkflowState;
  startOver?: boolean;
  /** Called after every change with the state to store. */
  keep: (state: IntervalWorkflowState) => unknown;
  onWatchConnected: () => void;
};

/**
 * Returns the exercises with their start and their target, to find out whether the trainer has changed the workout.
 * Leaves out the URLs of videos, because they differ in each response.
 */
const tasksOf = (items: readonly RunItem[]) => items.map(({ key, startsAt, def }) => [key, startsAt, def?.target]);

const isUnfinished = ({ status, intervalProgress = 0 }: DailyWorkout, items: readonly RunItem[]) =>
  status !== 'scheduled' && intervalProgress > 0 && intervalProgress < getTotal(items);

const getFirstState = ({ workout, kept, startOver }: Plan, items: readonly RunItem[]): IntervalWorkflowState => {
  if (kept && (!startOver || kept.startOver)) {
    // Pause a workout that was interrupted by a kill of the app, because the time since then doesn't count as training.
    const timerStatus = kept.timerStatus === 'inProgress' ? 'paused' : kept.timerStatus;
    return { ...kept, ...getPlace(items, kept.intervalProgress), timerStatus };
  }
  const goesOn = !startOver && isUnfinished(workout, items);
  const { startTime, endTime, workDuration, intervalProgress = 0 } = workout;
  return {
    ...getPlace(items, goesOn ? intervalProgress : 0),
    timerStatus: 'prepare',
    audioUrls: [],
    startOver,
    before: goesOn ? { startTime, endTime, workDuration } : undefined,
  };
};

/** One run through an interval workout: its clock, its voice, and the connection to the watch. */
export class IntervalRun {
  readonly items: readonly RunItem[];
  private state: IntervalWorkflowState;
  private readonly listeners = new Set<() => void>();
  private readonly timer = new IntervalTimer((position) => this.updateTimer(position));
  private readonly player: WorkoutPlayer;
  private readonly clock: WorkoutClock;
  /**
   * True after the screen has closed or the user has discarded the workout. Late results, such as a downloaded audio clip, are
   * then ignored.
   */
  private isOver = false;

  constructor(private readonly plan: Plan) {
    this.items = buildRunItems(plan.workout);
    this.state = getFirstState(plan, this.items);
    this.player = new WorkoutPlayer(this.items, plan.voice);
    this.clock = workoutClock({
      onChange: (duration) => {
        this.state = { ...this.state, duration };
      },
      stored: this.state.duration,
      isPaused: this.state.timerStatus === 'paused',
    });
  }

  getState = () => this.state;
  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };
  private updateState(changes: Partial<IntervalWorkflowState>) {
    if (this.isOver) return;
    this.state = { ...this.state, ...changes };
    this.plan.keep(this.state);
    for (const listener of this.listeners) listener();
  }

  /** Prepares the voice. Downloads the spoken names of the exercises, but the workout can start without them. */
  async downloadVoices() {
    const { audioUrls: kept, timerStatus } = this.state;
    this.player.buildSounds(kept);
    if (timerStatus === 'prepare') this.player.say(WELCOME);
    const entries = this.items.flatMap(({ def }) => (def ? [{ def }] : []));
    const audioUrls = await downloadVoices(entries, this.plan.voice).catch(() => kept);
    // Stop here if there are no new names. This is usual for a resumed workout, because it already has them.
    if (this.isOver || audioUrls.join() === kept.join()) return;
    await this.player.addNames(audioUrls);
    this.updateState({ audioUrls });
  }

  /** Starts the interval workout after the countdown. */
  start() {
    if (this.state.timerStatus !== 'prepare') return;
    const { id, name, type, duration } = this.plan.workout;
    const started = this.clock.start({
      id,
      activityTitle: name,
      hkWorkoutType: HKWorkoutActivityTypes.crossTraining,
      type,
      timeTarget: duration,
      workoutDetailsStr: JSON.stringify(this.plan.workout),
    });
    this.go(true);
    started.then((isWatched) => {
      this.afterSnapToItem();
      if (!isWatched) return;
      this.plan.onWatchConnected();
      this.clock.moveTo(this.state.intervalProgress);
    });
  }
  pause = () => {
    if (this.state.timerStatus !== 'inProgress') return;
    this.timer.stop();
    this.player.pause();
    this.clock.pause(this.state.intervalProgress);
    this.updateState({ timerStatus: 'paused' });
  };
  resume = () => {
    if (this.state.timerStatus !== 'paused' || this.state.ended) return;
    const isInterrupted = this.player.isSpeaking;
    this.player.resume();
    this.clock.resume(this.state.intervalProgress);
    this.go(!isInterrupted);
  };
  private go(isAnnounced: boolean) {
    const { intervalProgress } = this.state;
    this.updateState({ timerStatus: 'inProgress' });
    this.timer.resume(intervalProgress * 1000);
    if (isAnnounced) this.player.follow(intervalProgress - 1, intervalProgress);
  }

  onNext = () => this.moveTo(this.state.currentIndex + 1);
  onPrev = () => this.moveTo(this.state.currentIndex - 1);
  private moveTo(index: number) {
    const item = this.items[index];
    if (!item || this.state.ended) return;
    if (isLastItem(this.items, index)) return this.complete(Date.now());
    this.player.stop();
    this.updateState(getPlace(this.items, item.startsAt));
    this.clock.moveTo(item.startsAt);
    if (this.state.timerStatus === 'inProgress') this.go(true);
  }

  /** Catches up with the time during which the phone slept. */
  catchUp = () => this.timer.check();
  private updateTimer(position: number) {
    const { currentIndex, intervalProgress } = this.state;
    const total = getTotal(this.items);
    const seconds = Math.floor(position / 1000);
    if (seconds >= total) return this.complete(Date.now() - (position - total * 1000));
    this.clock.save();
    this.updateState(getPlace(this.items, seconds));
    this.player.follow(intervalProgress, seconds);
    if (this.state.currentIndex !== currentIndex) this.clock.moveTo(seconds);
  }

  private complete(at: number) {
    const total = getTotal(this.items);
    this.end(at, { ...getPlace(this.items, total), timerStatus: 'completed' });
    this.player.follow(total - 1, total);
    this.clock.moveTo(total);
  }
  /** Ends the interval workout early. `isFromWatch` is true if the user has ended it on the watch. */
  endEarly(isFromWatch = false) {
    if (this.state.ended) return;
    this.player.stop();
    this.end(Date.now(), { timerStatus: 'paused' });
    if (!isFromWatch) this.clock.finishOnWatch(this.state.intervalProgress);
  }
  private end(at: number, changes: Partial<IntervalWorkflowState>) {
    this.timer.stop();
    this.clock.stop(at);
    this.updateState({ ...changes, ended: this.clock.data() });
  }

  /** Vibrates when the carousel has moved to the next card. */
  afterSnapToItem = () => {
    const { currentIndex, timerStatus } = this.state;
    if (timerStatus === 'completed') return haptic.longBuzzz();
    const item = this.items[currentIndex];
    if (isRest(item)) haptic.doubleTap();
    else haptic.shortTap();
    haptic.sendHapticToWatch(item.def?.name);
  };

  /**
   * Returns the start, the end and the duration of the workout. If the user ended the workout early and then continued
   * it, both parts count.
   */
  getTimes(): RunTimes {
    const { before, ended } = this.state;
    const worked = (before?.workDuration ?? 0) + (ended?.workDuration ?? 0);
    return {
      startTime: before?.startTime ?? ended?.startTime,
      endTime: ended?.endTime,
      workDuration: worked || undefined,
    };
  }

  /** True if the exercises in `latest` differ from those of this run, because the trainer has changed them. */
  isOutdated(latest: DailyWorkout) {
    return !isEqual(tasksOf(this.items), tasksOf(buildRunItems(latest)));
  }
  /**
   * Returns the workout to save. It contains the exercises that the user has done, even if the trainer has replaced
   * them in the meantime.
   */
  getDone(latest: DailyWorkout) {
    const { exercises } = this.isOutdated(latest) ? this.plan.workout : latest;
    return markAsComplete({ ...latest, exercises }, this.state.intervalProgress, this.getTimes());
  }

  discard() {
    this.isOver = true;
    this.clock.stop();
    this.clock.discardOnWatch(this.plan.workout.id, this.state.intervalProgress);
  }

  /** Stops the clock and all sounds. The workout can be continued later from the stored state. */
  dispose() {
    this.isOver = true;
    this.timer.stop();
    this.player.dispose();
  }
}
