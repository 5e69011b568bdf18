import { useEffect, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import {
  checkVideoWorkoutCredit,
  useVideoWorkoutCredit as recordStream,
} from '@/feature/training/workoutVideo/actions';
import { Billing, minutesDue } from '@/feature/training/workoutVideo/billing';

type Stream = {
  id: number;
  /** The length of the video in seconds. */
  duration: number;
  /** How many seconds had been streamed when the minutes were last reported for billing, before the app was closed. */
  streamed: number;
  onPay?: (streamed: number) => void;
};

/**
 * Checks whether the business has credit for a video, and reports the streamed minutes for billing. Call `stream` with
 * each new position, and tell it whether the user has skipped there.
 */
export const useStreamCredit = ({ id, duration, streamed: before, onPay }: Stream) => {
  const dispatch = useDispatch();
  const isConnected = useAppSelector(getConnectivityInfo);
  const { inProgress, enabled } = useAppSelector(({ workout }) => workout.credit);
  // True after the credit check for this video was requested. Before that, the store still contains the result for the
  // previous video.
  const [isAsked, setAsked] = useState(false);
  const [isAllowed, setAllowed] = useState(false);
  if (isAsked && !inProgress && enabled && !isAllowed) setAllowed(true);

  useEffect(() => {
    if (isAllowed || !isConnected) return;
    dispatch(checkVideoWorkoutCredit(Billing.estimateNeededMinutes(duration / 60)));
    setAsked(true);
  }, [dispatch, duration, isAllowed, isConnected]);

  const progress = useRef({ streamed: before, paid: minutesDue(before), position: 0, at: 0 });
  const stream = (position: number, isSkip = false) => {
    const last = progress.current;
    const now = Date.now();
    // How many seconds of the video were played since the last call. Limited to the time that has really passed,
    // because players report the old position once more after a skip, and the difference of the positions is then too
    // large.
    const played = Math.min(position - last.position, (now - last.at) / 1000 + 1);
    const streamed = last.streamed + (isSkip || !last.at ? 0 : Math.max(played, 0));
    const due = minutesDue(streamed);
    progress.current = { streamed, paid: due, position, at: now };
    if (due === last.paid) return;
    dispatch(recordStream({ id, startVideo: !last.paid, duration: due - last.paid }));
    onPay?.(streamed);
  };
  return { isAllowed, isRefused: !isAllowed && (isAsked ? !inProgress : !isConnected), stream };
};
