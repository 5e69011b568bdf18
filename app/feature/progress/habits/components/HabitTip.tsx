/*
 * Picks one of two catalogue texts by the user's role and shows it beside a light bulb icon.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A tip for starting with a habit. Trainers see which clients it suits. */
export const HabitTip = ({ type }: { type: string }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  // The two summaries are independent: a type can have a tip for one role and none for the other.
  const { summaryClient, summaryTrainer } = getHabitByType(type);
  const text = isTrainer ? summaryTrainer : summaryClient;
  // Without a text for this role nothing is rendered, not even the coloured box. The return comes
  // after the hook, which has to run on every render.
  if (!text) return null;
  return (
    <View style={styles.tip}>
      <Icon color={orange3} icon={icons.farLightbulbOn} size={20} />
      <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
    </View>
  );
};

const { dark, dashboardBg, orange3 } = colorTable.colors;

const styles = StyleSheet.create({
  tip: { flexDirection: 'row', gap: 12, padding: 14, borderRadius: 12, backgroundColor: dashboardBg },
  text: { flex: 1, fontSize: 15, lineHeight: 21, color: dark },
});
