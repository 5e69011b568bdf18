import { type ReactElement, useCallback, useMemo, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { unitsShort } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getTimelineList,
  getTimelineListOnStartReached,
  openTimeLineScreen,
  openTimelineFilterScreen,
} from '@/feature/community/timeline/actions';
import { ActivityListItem } from '@/feature/community/timeline/components/ActivityListItem';
import { categories } from '@/feature/community/timeline/filterChoices';
import { type ActivityRow, getActivities } from '@/feature/community/timeline/rows';
import type { TimelineState } from '@/feature/community/timeline/types';
import { keepPlaceInFeed } from '@/ui/list/keepPlace';
import { ListDivider } from '@/ui/list/ListDivider';
import { PagedList } from '@/ui/list/PagedList';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.timeline;
const NONE: never[] = [];

const Divider = () => <ListDivider offset={66} />;
const drawRow = ({ item }: { item: ActivityRow }) => <ActivityListItem row={item} />;
const keyOf = ({ key }: ActivityRow) => key;

const statusOf = ({ timelineData, inProgress, indicatorDirection, failure }: TimelineState) => {
  const isRefreshed = inProgress && indicatorDirection === 'newer';
  if (failure && !isRefreshed) return configFetchStatus(Status.Error, failure.errorCode);
  if (!timelineData?.length) return inProgress || !timelineData ? Status.Loading : Status.Success;
  if (!inProgress) return Status.Success;
  return isRefreshed ? Status.Loading : Status.LoadingMore;
};

/** Explains why the timeline is empty: there are no clients, or no activities for the current filter. */
const Empty = () => {
  const hasClients = useAppSelector((state) => User.clients(state).length > 0 || User.hasPrivilegeAdmin(state));
  const { title, text } = hasClients ? texts.empty : texts.noClients;
  return <NullScreen size={NullScreen.Size.Medium} text={text} title={title} type={NullScreen.Type.Data} />;
};

/** Shows what the trainer's clients have done, newest first. */
export const TimelineWithHooks = ({ top }: { top?: ReactElement }) => {
  const dispatch = useDispatch();
  const timeline = useAppSelector((state) => state.timeline);
  const units = useAppSelector(unitsShort);
  const loaded = timeline.timelineData ?? NONE;
  const rows = useMemo(() => getActivities(loaded, units), [loaded, units]);
  useFocusEffect(useCallback(() => void dispatch(openTimeLineScreen()), [dispatch]));
  // True if a filter is set. The button shows this, because a filter stays set for months and is easily forgotten.
  const isNarrowed = useAppSelector(({ timelineFilter }) =>
    Object.values(timelineFilter).some((value) => value !== null && value !== categories.all.value),
  );
  const isAtTop = useRef(true);
  /** Loads new activities when the user scrolls back to the top. */
  const followTop = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const wasAtTop = isAtTop.current;
    isAtTop.current = nativeEvent.contentOffset.y <= 0;
    if (isAtTop.current && !wasAtTop) dispatch(getTimelineListOnStartReached());
  };
  const header = useMemo(
    () => (
      <>
        {top}
        <ActionSectionTitle
          action={{
            text: (isNarrowed ? texts.filtersOn : texts.filters).toUpperCase(),
            onPress: () => dispatch(openTimelineFilterScreen()),
          }}
          title={texts.title}
        />
      </>
    ),
    [dispatch, isNarrowed, top],
  );
  return (
    <PagedList
      // The visible rows stay in place when the header grows or new activities arrive above them. At the top of the list, the
      // header stays visible instead.
      {...keepPlaceInFeed}
      data={rows}
      empty={<Empty />}
      ItemSeparatorComponent={Divider}
      keyExtractor={keyOf}
      ListHeaderComponent={header}
      loaded={loaded}
      onNextPage={() => dispatch(getTimelineList('older'))}
      onRefresh={() => dispatch(getTimelineListOnStartReached())}
      onScroll={followTop}
      removeClippedSubviews={false}
      renderItem={drawRow}
      status={statusOf(timeline)}
    />
  );
};
