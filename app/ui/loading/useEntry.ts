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

/** Where a feature stores its opened entries, and how it loads one. */
export type EntrySource<Entry> = {
  entry: (state: RootState, id: string) => Entry | undefined;
  /** The error of the last attempt to load the entry. */
  error: (state: RootState, id: string) => ErrorType | null | undefined;
  /** True while the entry is being loaded, saved or moved. In some features also while this happens to another entry. */
  inProgress: (state: RootState, id: string) => boolean;
  read: (id: string, userID: number) => Action;
};

/**
 * Returns the entry that a screen shows, and loads it if necessary:
 *
 *     const { entry, inProgress, title, outcome } = useEntry(fmsEntries, params);
 *     <Header {...buildHeaderProps({ headerTitle: title, headerRight: entry && <Menu {...entry} /> })} />
 *     <Loadable data={entry} {...outcome}>{(entry) => <Results {...entry} />}</Loadable>
 *     <FullScreenLoader inProgress={inProgress} />
 */
export const useEntry = <Entry extends { date: string }>(
  source: EntrySource<Entry>,
  /** Until the entry is loaded, the screen shows the title or the day that it was opened with. */
  { id, date, title = '' }: { id: string; date?: string; title?: string },
) => {
  const { dispatch, getState } = useStore<RootState>();
  const stored = useAppSelector((state) => source.entry(state, id));
  const error = useAppSelector((state) => source.error(state, id));
  const isWorking = useAppSelector((state) => source.inProgress(state, id));
  const last = useWhileLeaving(stored);
  const [wasThere, setWasThere] = useState(false);
  if (stored && !wasThere) setWasThere(true);
  // True while this entry still has to be loaded. `isWorking` isn't enough for this: in some features all entries share it, and
  // it becomes false when any of them has been loaded.
  const isAwaited = !stored && !error && !wasThere;
  const inProgress = isWorking || isAwaited;

  // Reads the selected client from the store. If the user comes back from another client's item, the selected client has
  // already changed, but React hasn't rendered the change yet.
  const read = () => dispatch(source.read(id, User.getClientContext(getState())));
  // After the app was killed, it reopens the screen without having loaded the entry.
  const readIfUnknown = useEffectEvent(() => {
    if (!stored && !error && !isWorking) read();
  });
  // A layout effect runs before the screen is drawn. Otherwise the screen would say for a moment that the entry doesn't exist.
  useLayoutEffect(() => readIfUnknown(), []);
  // In some features, opening another entry above this screen cancels the request for this entry. So load this entry again when
  // the user comes back.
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
    // No `loader` here, because the screen shows a loading indicator over all its content whenever `inProgress` is true.
    outcome: { status, onRetry: read, loader: null },
  };
};
