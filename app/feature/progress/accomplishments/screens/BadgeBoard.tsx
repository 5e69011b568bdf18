import { Fragment, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { ScreenProps } from '@/common/navigation/types';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getAccomplishmentStatsAllCategories,
  loadMoreAccomplishmentStatsByCategory,
} from '@/feature/progress/accomplishments/actions';
import { BadgesList } from '@/feature/progress/accomplishments/components/BadgesList';
import type { StatsCategory } from '@/feature/progress/accomplishments/types';
import { Card } from '@/ui/form/Card';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListDivider } from '@/ui/list/ListDivider';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { H6 } from '@/ui/text/Typography';

const { goalsAndHabits, workouts, activities, personalBests, milestones, lifetimeBadges } =
  strings.accomplishments.board;

type List = { category: StatsCategory; title?: string };
const sections: { title: string; lists: List[] }[] = [
  { title: goalsAndHabits, lists: [{ category: 'goalHabit' }] },
  {
    title: workouts,
    lists: [
      { category: 'workoutBrokenRecord', title: personalBests },
      { category: 'workoutMilestone', title: milestones },
    ],
  },
  {
    title: activities,
    lists: [
      { category: 'cardioBrokenRecord', title: personalBests },
      { category: 'cardioMilestone', title: lifetimeBadges },
    ],
  },
];

const ListHeader = ({ title }: { title: string }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (allowTotalRedesign) return <H6 style={styles.title}>{capitalizeFirstLetterOfString(title)}</H6>;
  return (
    <View style={styles.classicHeader}>
      <AnimatedLabel style={styles.classicTitle}>{title.toUpperCase()}</AnimatedLabel>
    </View>
  );
};

const ItemDivider = () =>
  useFeatureFlags().allowTotalRedesign ? null : <ListDivider lineHeight={1} offsetHorizontal={16} />;

/** All badges of a user, by category. */
export const BadgeBoard = ({ route: { params } }: ScreenProps<'BadgeBoard'>) => {
  const { clientId, title } = params ?? {};
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const stats = useAppSelector((state) => state.accomplishmentStats);
  // Uses a layout effect, so that the last client's badges are removed before the first frame is shown.
  useLayoutEffect(() => {
    dispatch(getAccomplishmentStatsAllCategories(clientId));
  }, [clientId, dispatch]);

  const { badgesEarned } = strings.moreMenu.title;
  const headerTitle = title ?? (allowTotalRedesign ? capitalizeFirstLetterOfString(badgesEarned) : badgesEarned);
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle, headerLeft: <BackButton /> })} />
      <SafeAreaView edges={['left', 'right']} style={styles.screen}>
        <Card>
          <ScrollView contentContainerStyle={[styles.content, !allowTotalRedesign && styles.classicContent]}>
            {sections.map((section) => (
              <Fragment key={section.title}>
                <ListHeader title={section.title} />
                {section.lists.map((list, index) => (
                  <Fragment key={list.category}>
                    {index > 0 && <ItemDivider />}
                    <BadgesList
                      data={stats[list.category]}
                      onEndReached={() => dispatch(loadMoreAccomplishmentStatsByCategory(list.category, clientId))}
                      onRetry={() => dispatch(getAccomplishmentStatsAllCategories(clientId))}
                      title={list.title}
                    />
                  </Fragment>
                ))}
              </Fragment>
            ))}
          </ScrollView>
        </Card>
      </SafeAreaView>
    </View>
  );
};

const { dark, listSeparatorColor, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { paddingBottom: 150 },
  classicContent: { paddingTop: 16 },
  title: { marginTop: 10, marginHorizontal: 16, color: colors.neutral[500] },
  classicHeader: { borderBottomWidth: 1, borderBottomColor: listSeparatorColor },
  classicTitle: { marginTop: 10, marginLeft: 16, marginBottom: 6, fontSize: 17, fontWeight: 'bold', color: dark },
});
