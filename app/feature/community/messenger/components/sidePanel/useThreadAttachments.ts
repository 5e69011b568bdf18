import { useEffect, useMemo, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import * as SidePanel from '@/feature/community/groups/groupSidePanelSelectors';
import {
  getFilesAttachments,
  getMoreFilesAttachments,
  getMoreWodAttachments,
  getWodAttachments,
} from '@/feature/community/messenger/actions/sidePanel';
import { once } from '@/feature/community/messenger/messageIds';

const kinds = {
  workout: {
    load: getWodAttachments,
    loadMore: getMoreWodAttachments,
    list: SidePanel.wodAttachmentsList,
    isKnown: SidePanel.areWodsKnown,
    isLoading: SidePanel.wodProgress,
    isAppending: SidePanel.wodAppendProgress,
  },
  file: {
    load: getFilesAttachments,
    loadMore: getMoreFilesAttachments,
    list: SidePanel.filesAttachmentsList,
    isKnown: SidePanel.areFilesKnown,
    isLoading: SidePanel.filesProgress,
    isAppending: SidePanel.filesAppendProgress,
  },
};

/** Loads the first page of the workouts or files that were shared in a thread, and then more pages. */
export const useThreadAttachments = (threadID: number, kind: keyof typeof kinds) => {
  const { load, loadMore, list, isKnown, isLoading, isAppending } = kinds[kind];
  const dispatch = useDispatch();
  const [wasAsked, setAsked] = useState(false);
  useEffect(() => {
    dispatch(load(threadID));
    setAsked(true);
  }, [dispatch, load, threadID]);
  const listed = useAppSelector(list(threadID));
  const ids = useMemo(() => once(listed), [listed]);
  return {
    ids,
    /** True once the list has been loaded, also if it is empty. */
    isKnown: useAppSelector(isKnown(threadID)),
    isLoading: useAppSelector(isLoading) || !wasAsked,
    isAppending: useAppSelector(isAppending),
    reload: () => dispatch(load(threadID)),
    /** Props for the list component. */
    pages: { loaded: listed, onNextPage: () => dispatch(loadMore(threadID)) },
  };
};
