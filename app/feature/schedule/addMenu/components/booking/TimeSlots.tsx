import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TimeSlot } from '@/feature/schedule/addMenu/components/booking/TimeSlot';
import { useLoadedTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

type Props = {
  /** The times in UTC. */
  times: string[];
  isLoading: boolean;
  /** The code of the last request's error. 0 if there was no response. */
  errorCode?: number;
  load: () => void;
  confirm: (time: string) => void;
  /** Renders the content below the times. */
  drawNote: (isTimeSelected: boolean) => ReactNode;
};

/**
 * Shows the free times of one day, trainer and place. The first press selects a time, the second press confirms it. Give the
 * component a `key` of day, trainer and place, so that a change clears the selection and loads new times.
 */
export const TimeSlots = ({ times, isLoading, errorCode, load, confirm, drawNote }: Props) => {
  const [selected, setSelected] = useState<string>();
  const isTaken = useLoadedTimes(load, errorCode);
  useEffect(() => {
    if (isTaken) setSelected(undefined);
  }, [isTaken]);

  const handleTimeSelect = (time: string) => (time === selected ? confirm(time) : setSelected(time));
  const drawEmpty = () => {
    if (isLoading || isTaken) return null;
    if (errorCode !== undefined) return <NullScreen onRetry={load} type="somethingWentWrong" useDarkMode />;
    return <NullScreen type="appointmentAvailability" useDarkMode />;
  };
  return (
    <>
      <View style={styles.times}>
        <FlatList
          contentContainerStyle={!times.length && styles.empty}
          data={times}
          extraData={[selected, isLoading]}
          keyExtractor={(time) => time}
          ListEmptyComponent={drawEmpty()}
          renderItem={({ item }) => (
            <TimeSlot
              disabled={isLoading}
              handleTimeSelect={handleTimeSelect}
              isSelected={item === selected}
              item={item}
            />
          )}
        />
        <ProgressLayoutOverlay refreshing={isLoading} />
      </View>
      {drawNote(selected !== undefined)}
    </>
  );
};

const styles = StyleSheet.create({ times: { flex: 1 }, empty: { flexGrow: 1 } });
