import { StyleSheet, View } from 'react-native';
import { isFoundIn } from '@/common/search/plainSigns';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { HabitCustomType } from '@/feature/progress/habits/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { UnderlineTextInput } from '@/ui/inputs/search/UnderlineTextInput';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { name: string; customTypeList: readonly HabitCustomType[]; onChange: (name: string) => void };

const MAX_SUGGESTIONS = 6;
const { label, placeholder, usedBefore } = strings.habit.name;

/** The field for a new habit's name. Suggests names that the client has used before. */
export const SearchHabit = ({ name, customTypeList, onChange }: Props) => {
  const typed = name.trim();
  const suggestions = customTypeList
    .filter((type) => isFoundIn(type.name, typed) && type.name !== name)
    .slice(0, MAX_SUGGESTIONS);
  return (
    <View style={styles.block}>
      <ListSectionTitle text={label} />
      <View style={styles.content}>
        <UnderlineTextInput
          accessibilityLabel={label}
          maxLength={30}
          onChangeText={onChange}
          placeholder={placeholder}
          returnKeyType="done"
          style={styles.input}
          value={name}
        />
        {suggestions.length > 0 && <AnimatedLabel style={styles.hint}>{usedBefore}</AnimatedLabel>}
        <View style={styles.suggestions}>
          {suggestions.map((type) => (
            <Touchable key={type.customTypeID} onPress={() => onChange(type.name)} style={styles.suggestion}>
              <AnimatedLabel style={styles.text}>{type.name}</AnimatedLabel>
            </Touchable>
          ))}
        </View>
      </View>
    </View>
  );
};

const { dark, gray, lightBlue5 } = colorTable.colors;

const styles = StyleSheet.create({
  block: { marginTop: 16 },
  content: { gap: 8, paddingHorizontal: 16 },
  input: { height: 44, fontSize: 17, color: dark },
  hint: { marginTop: 4, fontSize: 13, color: gray },
  suggestions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  suggestion: { paddingVertical: 8, paddingHorizontal: 14, borderRadius: 18, backgroundColor: lightBlue5 },
  text: { fontSize: 15, color: dark },
});
