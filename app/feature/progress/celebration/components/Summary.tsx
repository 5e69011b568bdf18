import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { lazyOrnament } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { observe, SHOW_SUMMARY, summaryScreen } from '@/feature/progress/celebration/summaryScreen';
import { MODES, type SummaryProps } from '@/feature/progress/celebration/types';
import { postSave } from '@/feature/training/cardio/actions';
import { useIsInFront } from '@/ui/screen/windows';

const SummaryLayer = lazyOrnament(() => import('./SummaryLayer'), 'SummaryLayer');

/** Shows summaries above all screens. Each open window mounts this component, and only the one in front shows the summary. */
export const Summary = () => {
  const dispatch = useDispatch();
  const isInFront = useIsInFront();
  const userID = useAppSelector(User.id);
  const [shown, setShown] = useState<{ summary: SummaryProps; userID: number }>();
  // Hide the summary when another user is selected.
  const summary = shown?.userID === userID ? shown.summary : undefined;

  const show = useEffectEvent((next: SummaryProps) => {
    if (!isInFront()) return;
    Keyboard.dismiss();
    setShown({ summary: next, userID });
    if (next.mode === MODES.Cardio && next.id) dispatch(postSave(next.id));
  });
  // When this window closes, pass the summary on to the window behind it. Leave out the `id`, otherwise `postSave` would be
  // dispatched a second time.
  const passOn = useEffectEvent(() => summary && summaryScreen.show({ ...summary, id: undefined }));
  useEffect(() => {
    const stop = observe(SHOW_SUMMARY, (next) => show(next));
    return () => {
      stop();
      passOn();
    };
  }, []);

  return summary ? <SummaryLayer close={() => setShown(undefined)} summary={summary} /> : null;
};
