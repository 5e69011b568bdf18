import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { getUserLocations } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import * as timeline from '@/feature/community/timeline/actions';
import { additional, categories, views } from '@/feature/community/timeline/filterChoices';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const NONE = additional.none.name;

type ItemProps = { text: string; secondaryText?: string; onPress: () => void };

const FilterListItem = ({ text, secondaryText = '', onPress }: ItemProps) => (
  <ListTouchable onPress={onPress}>
    <ListItem transparent size={ListItem.Size.Small}>
      <View style={styles.row}>
        <View style={styles.title}>
          <ListTitle>{text}</ListTitle>
        </View>
        <AnimatedLabel numberOfLines={1} style={styles.value}>
          {secondaryText}
        </AnimatedLabel>
        <ListRightArrow />
      </View>
    </ListItem>
  </ListTouchable>
);

/** Lists the filters of the timeline with their current values. */
export const TimelineFilter = () => {
  const dispatch = useDispatch();
  const { view, locationID, category, comments } = useAppSelector(({ timelineFilter }) => timelineFilter);
  const location = useAppSelector((state) => User.getLocationName(state, locationID ?? undefined));
  const showMissWorkout = useAppSelector((state) => User.settings(state, true).timeline?.showMissWorkout);
  const isRegularTrainer = useAppSelector((state) => User.isRegularTrainer(state, true));
  useEffect(() => void dispatch(getUserLocations()), [dispatch]);

  const viewName = Object.values(views).find(({ value }) => value === view)?.name;
  const rows = [
    {
      text: 'View',
      secondaryText: (locationID !== null && location) || viewName || NONE,
      open: timeline.openTimelineFilterViewScreen,
    },
    {
      text: 'Event type',
      secondaryText: (category && categories[category]?.name) || NONE,
      open: timeline.openTimelineFilterEventsScreen,
    },
    {
      text: 'Additional filter',
      secondaryText: comments ? additional.comments.name : NONE,
      open: timeline.openTimelineFilterAdditionalScreen,
    },
    {
      text: 'Missed workouts',
      secondaryText: showMissWorkout ? 'Show' : 'Hide',
      open: timeline.openTimelineFilterMissedWorkoutsScreen,
    },
  ];
  return (
    <FilterScreen title={strings.timeline.filters}>
      <ScrollView>
        {rows.slice(isRegularTrainer ? 1 : 0).map(({ open, ...row }) => (
          <View key={row.text}>
            <FilterListItem {...row} onPress={() => dispatch(open())} />
            <ListDivider offset={16} />
          </View>
        ))}
      </ScrollView>
    </FilterScreen>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  value: { flexShrink: 1, marginRight: 13, fontSize: 17, color: colorTable.colors.grayAluminium },
});
