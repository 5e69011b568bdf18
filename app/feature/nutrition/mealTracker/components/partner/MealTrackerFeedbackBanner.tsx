import { StyleSheet, View } from 'react-native';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { FeedbackBanner } from '@/feature/nutrition/mealPlanner/components/plan/FeedbackBanner';

const { client, trainer } = appConstants.mealTrackerFeedbackLink;

/** The banner at the end of a day. Asks for feedback about the meal tracker if the day was tracked with it. */
export const MealTrackerFeedbackBanner = ({ trackedWithQM }: { trackedWithQM: boolean }) => (
  <View style={styles.banner}>
    {trackedWithQM && (
      <FeedbackBanner
        clientLink={client}
        title={strings.mealTrackerStrings.mealDetails.feedbackBanner.title}
        trainerLink={trainer}
      />
    )}
  </View>
);

const styles = StyleSheet.create({ banner: { paddingBottom: 60 } });
