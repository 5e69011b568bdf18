/*
 * Puts a title, a back button and a card around PastPages. It takes no route params and passes no
 * props on, so PastPages itself has to find out whose habits and goals to show.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PastPages } from '@/feature/progress/goals/components/PastPages';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

/** A client's past habits and achieved goals. */
export const PastHabitsGoals = () => (
  <View style={styles.screen}>
    <Header {...buildHeaderProps({ headerTitle: strings.goals.titleHeader.past, headerLeft: <BackButton /> })} />
    <Card>
      <PastPages />
    </Card>
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
