import { type ReactNode, useEffect } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { unitsShort } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { openProfile } from '@/feature/people/profile/actions';
import { openTrainerNote } from '@/feature/people/trainerNotes/actions';
import { getNoteIcon } from '@/feature/people/trainerNotes/components/noteIcon';
import { openAllGoals } from '@/feature/progress/goals/actions';
import { formatNutritionGoalText } from '@/feature/progress/goals/goalHelpers';
import { getGoalsFromState } from '@/feature/progress/goals/selectors';
import type { GoalRecord } from '@/feature/progress/goals/types';
import { getClientInfo } from '@/feature/schedule/appointments/actions';
import { getUserFullName } from '@/feature/schedule/appointments/rules';
import { isOpenProfilePermissionRequired } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.appointmentStrings.clientTile;

/** Tags for a client's level. If a client has several, the first one is shown. */
const LEVELS = ['Stability', 'Strength', 'Power'];
const MAX_NOTES = 4;
/** The minimum height of a window that has room for pictures, in points. */
const MIN_HEIGHT_FOR_PICTURES = 650;

const getGoalText = (goal: GoalRecord, unitWeight: string) => {
  if (goal.weightGoal) return texts.weightGoal(goal.weightGoal, unitWeight);
  return (goal.caloricGoal ? formatNutritionGoalText(goal) : goal.text) || '-';
};

type SectionProps = { title: string; onPress?: () => void; children: ReactNode };

const Section = ({ title, onPress, children }: SectionProps) => (
  <Touchable accessibilityRole={onPress ? 'button' : 'none'} disabled={!onPress} onPress={onPress}>
    <AnimatedLabel style={styles.label}>{title}</AnimatedLabel>
    {children}
  </Touchable>
);
const Value = ({ children }: { children: ReactNode }) => (
  <AnimatedLabel numberOfLines={1} style={styles.value}>
    {children}
  </AnimatedLabel>
);

/** A short overview of a client for the trainer: goals, notes and level. */
export const ClientTile = ({ appointment, userID }: { appointment: Appointment; userID: number }) => {
  const dispatch = useDispatch();
  const { height } = useWindowDimensions();
  const client = appointment.attendents?.find((attendee) => attendee.userID === userID);
  const profile = useAppSelector((state) => User.profileById(state, userID));
  const goals = useAppSelector((state) => getGoalsFromState(state, userID));
  const notes = useAppSelector((state) => state.notes.byId[userID]?.notes)?.slice(0, MAX_NOTES) ?? [];
  const { unitWeight } = useAppSelector(unitsShort);
  const isPermissionRequired = useAppSelector(isOpenProfilePermissionRequired(appointment.id));
  const level = profile?.tags?.user?.find((tag) => LEVELS.includes(tag));
  useEffect(() => {
    dispatch(getClientInfo(userID));
  }, [dispatch, userID]);

  return (
    <View style={styles.tile}>
      <Touchable
        onPress={() =>
          dispatch(openProfile(userID, undefined, undefined, EVENT_FROM.APPOINTMENT, isPermissionRequired))
        }
        style={styles.head}
      >
        {height >= MIN_HEIGHT_FOR_PICTURES && (
          <ProfilePicture
            profileIconUrl={profile?.profileIconUrl ?? client?.profileIconUrl}
            size={ProfilePicture.Size.ExtraMedium}
          />
        )}
        <AnimatedLabel numberOfLines={2} style={styles.name}>
          {getUserFullName(client ?? {})}
        </AnimatedLabel>
      </Touchable>
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.about} style={styles.scroller}>
        {level && (
          <Section title={texts.level}>
            <Value>{level}</Value>
          </Section>
        )}
        <Section onPress={() => dispatch(openAllGoals(userID))} title={texts.goals}>
          {goals.map((goal) => (
            <Value key={goal.id}>{getGoalText(goal, unitWeight)}</Value>
          ))}
          {!goals.length && <Value>-</Value>}
        </Section>
        <Section onPress={() => dispatch(openTrainerNote(userID))} title={texts.notes}>
          {notes.map(({ id, type, injury, content, date }) => (
            <View key={id ?? date} style={styles.note}>
              <Image source={getNoteIcon(type, injury)} style={styles.icon} />
              <Value>{content}</Value>
            </View>
          ))}
          {!notes.length && <Value>-</Value>}
        </Section>
      </ScrollView>
    </View>
  );
};

const { dark, gray, gray2, lightBlue, white } = colorTable.colors;

const styles = StyleSheet.create({
  tile: { flex: 1, paddingTop: 12, backgroundColor: white },
  head: { alignItems: 'center', gap: 4, paddingHorizontal: 11, paddingBottom: 8 },
  name: { fontSize: 16, textAlign: 'center', color: lightBlue },
  scroller: { flex: 1, borderTopWidth: 1, borderColor: gray2 },
  about: { gap: 10, paddingHorizontal: 11, paddingVertical: 8 },
  label: { fontSize: 12, color: gray },
  value: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: dark },
  note: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 20, height: 20 },
});
