import { StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { parseColor } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import type { ClubTrainer } from '@/feature/schedule/appointments/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import { Scp } from '@/ui/text/Typography';

type Props = { trainers: ClubTrainer[]; selected?: ClubTrainer; onSelect: (trainer: ClubTrainer) => void };

/** Lets the member select a trainer. */
export const SelectTrainer = ({ trainers, selected, onSelect }: Props) => {
  const accent = parseColor(getButtonLinkTextColor(useTheme()), colorTable.colors.lightBlue);
  return (
    <ScrollView
      contentContainerStyle={styles.row}
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      style={styles.list}
    >
      {trainers.map((trainer) => {
        const isSelected = trainer.trainerID === selected?.trainerID;
        return (
          <Touchable
            accessibilityLabel={trainer.name}
            accessibilityRole="radio"
            aria-checked={isSelected}
            key={trainer.trainerID}
            onPress={() => onSelect(trainer)}
            style={styles.trainer}
          >
            <ProfilePicture
              borderColor={isSelected ? accent : colors.white}
              profileIconUrl={trainer.profileIconUrl}
              size={ProfilePicture.Size.ExtraMedium}
            />
            <Scp numberOfLines={2} style={[styles.name, isSelected && { color: accent }]}>
              {trainer.name}
            </Scp>
          </Touchable>
        );
      })}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  // Extends the list to both edges of the screen.
  list: { flexGrow: 0, marginHorizontal: -16 },
  row: { gap: 8, paddingHorizontal: 16, paddingBottom: 12 },
  trainer: { width: 80, alignItems: 'center', gap: 4 },
  name: { textAlign: 'center' },
});
