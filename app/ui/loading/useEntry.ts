import { useCallback, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import * as User from '@/common/user/selectors';
import { ERRORS, type ErrorType } from '@/core/requests/errorType';
import { Status } from '@/core/requests/fetchStatus';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { failureOf, isFinal, type Outcome } from '@/ui/loading/NoContent';

/** Where a feature keeps the items of a kind that have been opened, and how one is read. */
export type EntrySource<Entry> = {
  entry: (state: RootState, id: string) => Entry | undefined;
  /** Why it couldn't be read the last time. */
  error: (state: RootState, id: string) => ErrorType | null | undefined;
  /** An item is being read, saved or moved. */
  inProgress: (state: RootState) => boolean;
  read: (id: string, userID: number) => Action;
};

/**
 * The one item of a day that a screen is about:
 *
 *     const { entry, inProgress, title, outcome } = useEntry(fmsEntries, params);
 *     <Header {...buildHeaderProps({ headerTitle: title, headerRight: entry && <Menu {...entry} /> })} />
 *     <Loadable data={entry} {...outcome}>{(entry) => <Results {...entry} />}</Loadable>
 *     <FullScreenLoader inProgress={inProgress} />
 */
export const useEntry = <Entry extends { date: string }>(
  source: EntrySource<Entry>,
  /** Until the entry is there, the screen has the title or the day that it was opened with. */
  { id, date, title = '' }: { id: string; date?: string; title?: string },
) => {
  const { dispatch, getState } = useStore<RootState>();
  const stored = useAppSelector((state) => source.entry(state, id));
  const error = useAppSelector((state) => source.error(state, id));
  const isWorking = useAppSelector(source.inProgress);
  const last = useWhileLeaving(stored);
  const [wasThere, setWasThere] = useState(false);
  if (stored && !wasThere) setWasThere(true);
  // The mark is one for all: when the reading of another one ends, this one may still be on its way.
  const isAwaited = !stored && !error && !wasThere;
  const inProgress = isWorking || isAwaited;

  // Whoever comes back from another client's item works on this one's client again, which isn't drawn yet.
  const read = () => dispatch(source.read(id, User.getClientContext(getState())));
  // An app that was killed comes back to the screen without having read the entry.
  const readIfUnknown = useEffectEvent(() => {
    if (!stored && !error && !isWorking) read();
  });
  // Before anybody sees that it isn't there.
  useLayoutEffect(() => readIfUnknown(), []);
  // What was opened over it has taken the place of its reading.
  const hasOpened = useRef(false);
  const readAgain = useEffectEvent(() => {
    if (hasOpened.current && isAwaited) read();
    hasOpened.current = true;
  });
  useFocusEffect(useCallback(() => readAgain(), []));

  const status: Outcome = inProgress ? Status.Loading : (error ?? (last ? Status.Success : ERRORS.ENTRY_DELETED));
  const entry = isFinal(failureOf(status)) ? undefined : last;
  const day = entry?.date ?? date;
  return {
    entry,
    inProgress,
    date: day,
    title: day ? formatDate(day, TITLE_DATE_FORMAT) : title,
    // Saving and moving need the loader that covers the screen, so the first load has no other.
    outcome: { status, onRetry: read, loader: null },
  };
};
