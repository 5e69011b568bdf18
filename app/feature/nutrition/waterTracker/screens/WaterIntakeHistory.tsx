import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useRouteDay } from '@/common/today/useRouteDay';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchWaterTrackerDay, waterTrackerUpdateDay } from '@/feature/nutrition/waterTracker/actions';
import { WaterIntakeHeader } from '@/feature/nutrition/waterTracker/components/WaterIntakeHeader';
import { WaterIntakeSwipeableItem } from '@/feature/nutrition/waterTracker/components/WaterIntakeSwipeableItem';
import { openWaterPicker } from '@/feature/nutrition/waterTracker/openWaterPicker';
import {
  getWaterEntries,
  getWaterUnit,
  isWaterDayKnown,
  isWaterTrackerLoading,
} from '@/feature/nutrition/waterTracker/selectors';
import { showUnsavedChangesAlert } from '@/feature/nutrition/waterTracker/showUnsavedChangesAlert';
import type { WaterEntry } from '@/feature/nutrition/waterTracker/types';
import { formatWaterAmount } from '@/feature/nutrition/waterTracker/waterAmounts';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import { H4 } from '@/ui/text/Typography';

const { historyTitle, noHistory, noHistoryText } = strings.waterTrackerStrings;

type Props = { date: string; initialEntries: WaterEntry[]; onUnsaved: (hasUnsaved: boolean) => void };

const WaterIntakeHistoryContent = ({ date, initialEntries, onUnsaved }: Props) => {
  const dispatch = useDispatch();
  const isClient = useAppSelector(User.isClient);
  const unit = useAppSelector(getWaterUnit);
  const isLoading = useAppSelector(isWaterTrackerLoading);
  const isKnown = useAppSelector((state) => isWaterDayKnown(User.id(state), date)(state));
  const userID = useAppSelector(User.id);
  const isLeaving = useRef(false);
  const editor = useEditor({
    name: 'waterEntries',
    id: `${userID}_${date}`,
    record: { entries: initialEntries },
    keys: { entries: 'waterEntryId' },
    onSave: ({ values, seen }) =>
      dispatch(
        waterTrackerUpdateDay({
          date,
          entries: values.entries,
          seen: seen.entries,
          isLeaving: isLeaving.current,
        }),
      ),
  });
  const { isChanged: isDirty } = editor;
  const { entries } = editor.values;
  const isBusy = isLoading || editor.isSaving;
  const answer = isKnown ? Status.Success : Status.Error;
  useEffect(() => onUnsaved(isDirty), [isDirty, onUnsaved]);
  const total = entries.reduce((sum, { amount }) => sum + amount, 0);

  const remove = (id: number) => editor.change({ entries: entries.filter(({ waterEntryId }) => waterEntryId !== id) });
  const edit = (current: number, id: number) =>
    openWaterPicker(unit, current, (amount) =>
      editor.change({ entries: entries.map((entry) => (entry.waterEntryId === id ? { ...entry, amount } : entry)) }),
    );
  const save = (isLast: boolean) => {
    isLeaving.current = isLast;
    editor.save();
  };
  const leave = () => dispatch(navigateBack());
  const goBack = () =>
    isDirty && !editor.isSaving ? showUnsavedChangesAlert({ onSave: () => save(true), onCancel: leave }) : leave();
  return (
    <View style={styles.screen}>
      <WaterIntakeHeader date={date} isDirty={isDirty} isLoading={isBusy} onBack={goBack} onSave={() => save(false)} />
      <Card>
        <View style={styles.title}>
          <H4>{historyTitle}</H4>
          {(isKnown || total > 0) && <H4>{formatWaterAmount(total, unit)}</H4>}
        </View>
        {entries.length ? (
          <FlatList
            contentContainerStyle={styles.list}
            data={entries}
            keyExtractor={({ waterEntryId }) => String(waterEntryId)}
            renderItem={({ item }) => (
              <WaterIntakeSwipeableItem
                disabled={!isClient}
                onWaterDelete={remove}
                onWaterEdit={edit}
                unit={unit}
                waterEntry={item}
              />
            )}
          />
        ) : (
          <NoContent
            empty={<NullScreen text={noHistoryText} title={noHistory} type={NullScreen.Type.Data} />}
            loader={null}
            onRetry={() => dispatch(fetchWaterTrackerDay({ date }))}
            status={isLoading ? Status.Loading : answer}
          />
        )}
        <FullScreenLoader inProgress={isBusy} />
      </Card>
    </View>
  );
};

/** The single water entries of a day. */
export const WaterIntakeHistory = ({ route: { params } }: ScreenProps<'WaterIntakeHistory'>) => {
  const dispatch = useDispatch();
  const [hasUnsaved, setUnsaved] = useState(false);
  const date = useRouteDay(params.date, hasUnsaved);
  const entries = useAppSelector((state) => getWaterEntries(User.id(state), date)(state));
  useEffect(() => {
    dispatch(inPlace(fetchWaterTrackerDay({ date })));
  }, [dispatch, date]);
  return <WaterIntakeHistoryContent date={date} initialEntries={entries} key={date} onUnsaved={setUnsaved} />;
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    ...column,
    padding: 16,
  },
  list: { ...column, paddingBottom: 32 },
});
