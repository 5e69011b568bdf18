import { lazyScreen } from '@/common/navigation/lazyScreen';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

const { CHALLENGE_VIEW, CHALLENGE_RULES_SETTINGS } = TEST_ID.NAV_ROUTES;

/** The screen of a challenge, with one tab for the standings and one for the rules and settings. */
export const ChallengeDetails = SecondaryNavigator({
  ChallengeView: {
    screen: lazyScreen(() => import('./ChallengeView'), 'ChallengeView'),
    tabBarLabel: 'Challenge',
    navigationOptions: { tabBarTestIDProps: { testID: CHALLENGE_VIEW } },
  },
  ChallengeRulesAndSettings: {
    screen: lazyScreen(() => import('./rules/RulesAndSettings'), 'RulesAndSettings'),
    tabBarLabel: 'Rules and settings',
    navigationOptions: { tabBarTestIDProps: { testID: CHALLENGE_RULES_SETTINGS } },
  },
});
