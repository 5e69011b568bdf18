import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TimeSlot } from '@/feature/schedule/addMenu/components/booking/TimeSlot';
import { useLoadedTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

type Props = {
  /** In UTC. */
  times: string[];
  isLoading: boolean;
  /** Why the last request has failed; 0 when no answer came. */
  errorCode?: number;
  load: () => void;
  confirm: (time: string) => void;
  /** Draws what stands below the times. */
  drawNote: (isTimeSelected: boolean) => ReactNode;
};

/**
 * The free times of one day, trainer and place: give it a key of them, so that another day begins without a choice and
 * asks for its own times. A tap chooses a time, and a second one confirms it.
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
