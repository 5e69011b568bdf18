import { Image, StyleSheet, View } from 'react-native';
import { getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { formatDateTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getNoteIcon } from '@/feature/people/trainerNotes/components/noteIcon';
import type { AttachData, NoteType } from '@/feature/people/trainerNotes/types';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { ListRightButton } from '@/ui/list/selectable/ListRightButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** `undefined` if the note was just added. It can't be changed before it has been loaded. */
  id?: number;
  /** Empty if the workout has no note yet. */
  note?: string;
  creatorName?: string;
  /** The time in UTC. */
  date?: string;
  type?: NoteType;
  injury?: boolean;
  attachData?: AttachData;
  onPress: () => void;
  onOptionPress: () => void;
};

/** The row of a note, with its author, its date and the workout it belongs to. */
export const NoteItem = ({
  id,
  note = '',
  creatorName = '',
  date,
  type,
  injury,
  attachData = {},
  onPress,
  onOptionPress,
}: Props) => {
  const isLoaded = id !== undefined;
  const isMissing = !isLoaded && !note;
  const item = [attachData.title, attachData.date && getFormattedDateOnly(attachData.date)].filter(Boolean).join(', ');
  const origin = [creatorName, date && formatDateTime(date, true)].filter(Boolean).join(' · ');
  return (
    <View style={styles.row}>
      <View style={styles.main}>
        <ListTouchable disabled={!isLoaded && !isMissing} onPress={onPress}>
          <View style={styles.note}>
            <Image resizeMode="contain" source={getNoteIcon(type, injury)} style={styles.icon} />
            <View style={styles.texts}>
              <AnimatedLabel numberOfLines={4} style={[styles.text, isMissing && styles.invitation]}>
                {isMissing ? strings.trainerNote.addToWorkout : note}
              </AnimatedLabel>
              {!!item && (
                <AnimatedLabel numberOfLines={1} style={styles.detail}>
                  {item}
                </AnimatedLabel>
              )}
              {!!origin && (
                <AnimatedLabel numberOfLines={1} style={styles.detail}>
                  {origin}
                </AnimatedLabel>
              )}
            </View>
          </View>
        </ListTouchable>
      </View>
      {isLoaded && (
        <View style={styles.options}>
          <ListRightButton
            accessibilityLabel={strings.moreMenu.moreOptions}
            buttonType={ListRightButton.Type.Options}
            onPress={onOptionPress}
          />
        </View>
      )}
    </View>
  );
};

const { dark, grayAluminium, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: white },
  main: { flex: 1 },
  note: { flexDirection: 'row', minHeight: 64, paddingVertical: 12, paddingLeft: 16 },
  icon: { width: 20, height: 20, marginTop: 1, tintColor: grayAluminium },
  texts: { flex: 1, justifyContent: 'center', gap: 4, marginLeft: 16 },
  text: { fontSize: 16, lineHeight: 21, color: dark },
  invitation: { color: grayAluminium },
  detail: { fontSize: 13, color: grayAluminium },
  options: { paddingRight: 16, paddingLeft: 8 },
});
