import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { challengeImages } from '@/feature/community/challenges/images';
import type { ChallengeRules } from '@/feature/community/challenges/types';
import { alert } from '@/platform/alert/alert';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { achievements, achievementTooltips, dailyCapItemCount, rulesAndSettings, unitStrings } = strings.groupChallenges;

type Rule = { id: string; title?: string; points: number };

const DAILY_CAP = 'dailyCapItemCount';

const ItemHeader = ({ title }: { title: string }) => (
  <>
    <AnimatedLabel accessibilityRole="header" style={styles.header}>
      {title}
    </AnimatedLabel>
    <ListDivider />
  </>
);

const RuleItem = ({ rule: { id, title, points } }: { rule: Rule }) => {
  const tooltip = achievementTooltips[id];
  return (
    <View style={styles.rule}>
      <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      {tooltip && (
        <Touchable
          accessibilityLabel={tooltip.title}
          hitSlop={12}
          onPress={() => alert.show(tooltip)}
          testID={getTestID(TEST_ID.CHALLENGES.RULES_TOOLTIP)}
        >
          <Image source={challengeImages.question} style={styles.question} />
        </Touchable>
      )}
      <AnimatedLabel style={styles.points}>
        {points}
        <AnimatedLabel style={styles.unit}>
          {id === DAILY_CAP ? `x ${unitStrings.perDay}` : ` ${unitStrings.pts}`}
        </AnimatedLabel>
      </AnimatedLabel>
    </View>
  );
};

/** Lists what earns points in a challenge, and the daily limit. */
export const Rules = ({ rules }: { rules: ChallengeRules }) => {
  const ways = Object.entries(rules).flatMap(([id, points]): Rule[] =>
    points && id !== 'completionThreshold' && id !== DAILY_CAP ? [{ id, title: achievements[id], points }] : [],
  );
  return (
    <View>
      <ItemHeader title={rulesAndSettings.waysToEarnPoints} />
      {ways.map((rule) => (
        <RuleItem key={rule.id} rule={rule} />
      ))}
      {!!rules.dailyCapItemCount && (
        <>
          <ItemHeader title={dailyCapItemCount.title} />
          <RuleItem rule={{ id: DAILY_CAP, title: achievements[DAILY_CAP], points: rules.dailyCapItemCount }} />
        </>
      )}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  header: { marginTop: 24, marginBottom: 8, color: dark, fontSize: 19, fontWeight: '700' },
  rule: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 8 },
  title: { flexShrink: 1, color: dark, fontSize: 17 },
  question: { width: 18, height: 18, tintColor: gray3 },
  points: { marginLeft: 'auto', color: dark, fontSize: 21, fontWeight: '600' },
  unit: { color: gray3, fontSize: 13, fontWeight: '400' },
});
