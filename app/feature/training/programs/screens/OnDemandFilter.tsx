import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import type { ScreenProps } from '@/common/navigation/types';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { onDemandFiters } from '@/common/workouts/exerciseFilters';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  type FilterSection,
  useDurationFilter,
  useEquipmentFilters,
  useSortFilters,
} from '@/feature/training/programs/components/filterSections';
import { planWorkoutsFilterSet } from '@/feature/training/programs/phases/actions';
import { buildEmptyFilter } from '@/feature/training/programs/phases/selectors';
import type { PlanWorkoutFilter } from '@/feature/training/programs/phases/types';
import { Card } from '@/ui/form/Card';
import { ListSection } from '@/ui/list/ListSection';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { SectionList } from '@/ui/screen/SectionList';
import { column } from '@/ui/screen/screenSize';

/** Filters and sorts the workouts of an on-demand program. Each change takes effect at once. */
export const OnDemandFilter = ({ route: { params } }: ScreenProps<'OnDemandFilter'>) => {
  const { planID } = params;
  const dispatch = useDispatch();
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state)));
  const stored = useAppSelector((state) => state.planWorkoutsFilters[planID]);
  const filter: PlanWorkoutFilter = { ...buildEmptyFilter(), ...stored };
  const isConnected = useAppSelector(getConnectivityInfo);
  const onSelect = (choice: Partial<PlanWorkoutFilter>) => {
    // Don't change the filter without a connection. It would clear the loaded workouts, and the new ones couldn't be loaded.
    if (!isConnected) return dispatch(showInfo('', strings.dialogs.errorNoConnection));
    // Store the whole filter, and not only the changed fields, because the request reads all fields from the store.
    dispatch(planWorkoutsFilterSet(planID, { ...filter, ...choice }));
    dispatch(fetchTrainingPlanWorkouts(planID));
  };

  const { sort = [], duration = [], equipment = [] } = onDemandFiters(isZarvo);
  const sections: FilterSection[] = [
    useSortFilters({ filters: sort, appliedFilter: filter.sort, onSelect }),
    useDurationFilter({ filters: duration, appliedFilter: filter.duration, onSelect }),
    useEquipmentFilters({ filters: equipment, appliedFilter: filter.equipments, onSelect }),
  ];
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerTitle: strings.trainingPlanStrings.filter })} />
      <Card>
        <SectionList
          bounces={false}
          contentContainerStyle={styles.content}
          extraData={filter}
          renderSectionHeader={({ section: { title } }) => <ListSection title={title} />}
          sections={sections}
          stickySectionHeadersEnabled={false}
        />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 32 },
});
