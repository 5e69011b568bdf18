/*
 * Loads the habits of the business when the screen opens and shows them above the built-in habits,
 * in sections that can be folded. The store supplies the loading state, the lists by user ID and
 * the group's permission, from which the sections are built anew on each render. A press on a row
 * doesn't navigate directly but dispatches one of four open actions, depending on the kind of
 * habit.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getMasterHabitList,
  openAddPortionGuides,
  openCustomHabit,
  openMasterHabit,
  openQuillmoorHabit,
} from '@/feature/progress/habits/actions';
import { MenuItem } from '@/feature/progress/habits/components/MenuItem';
import { isPortionGuide } from '@/feature/progress/habits/portions';
import { buildLibrarySections, buildMasterSections } from '@/feature/progress/habits/sections';
import { getCustomHabitState } from '@/feature/progress/habits/selectors';
import { HABIT_TYPES } from '@/feature/progress/habits/types';
import { LinkText } from '@/ui/buttons/LinkText';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ExpandableMenu } from '@/ui/list/reimagine/ExpandableMenu';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { banner } = strings.habit;
const { headerTitle, newCustom } = strings.habit.title;

/** The list of habits that can be added: a custom one, those of the business, and the built-in ones. */
export const HabitList = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  // The settings of the group can be missing. The permission is then undefined, and
  // buildLibrarySections has to cope with that.
  const permission = useAppSelector((state) => Group.settings(state)?.permission);
  const { inProgressForMaster, masterByIds } = useAppSelector(getCustomHabitState);
  // Uses a layout effect, so that the loading starts before the first frame. Otherwise the built-in habits would appear first,
  // and the business's habits would push them down.
  useLayoutEffect(() => {
    dispatch(getMasterHabitList());
  }, [dispatch]);

  // Stays undefined until there is a list for this user, which differs from an empty list: an
  // empty one counts as loaded.
  const shared = masterByIds[userID];
  // Only the first load holds the sections back. If a list is already there, it stays visible
  // while a newer one loads. If the load ends without a list, the built-in habits appear alone.
  const isAwaited = inProgressForMaster && !shared;
  const sections = isAwaited ? [] : [...buildMasterSections(shared ?? []), ...buildLibrarySections(permission)];
  // Opens a built-in habit. Portion guides have a form of their own, whose action takes an object
  // with the type, while the other action takes the type itself.
  const open = (type: string) =>
    dispatch(isPortionGuide(type) ? openAddPortionGuides({ type }) : openQuillmoorHabit(type));
  // While the sections are held back, the list still shows its header, so a custom habit can be
  // added before the load has ended. The refresh control reflects the loading state and has no
  // handler for a pull. In the rows, `customType` is checked before the type, because a habit of
  // the business must open with its own data and not as a built-in one.
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle, headerLeft: <BackButton /> })} />
      <Card style={styles.card}>
        <FlatList
          contentContainerStyle={styles.content}
          data={sections}
          ItemSeparatorComponent={ListDivider}
          keyExtractor={({ key }) => key}
          ListHeaderComponent={
            <View style={styles.head}>
              <AnimatedLabel style={styles.hint}>
                {`${banner.text} `}
                <LinkText
                  onPress={() => externalLinks.openLink(banner.url)}
                  style={styles.more}
                  text={banner.moreButton}
                />
              </AnimatedLabel>
              <MenuItem name={newCustom} onPress={() => dispatch(openCustomHabit())} type={HABIT_TYPES.customHabit} />
            </View>
          }
          refreshControl={<RefreshTintedControl enabled={false} refreshing={inProgressForMaster} />}
          renderItem={({ item: { title, rows } }) => (
            <ExpandableMenu
              data={rows}
              expanded
              keyExtractor={({ key }) => key}
              renderItem={({ item: { type, name, customType } }) => (
                <MenuItem
                  name={name}
                  onPress={() => (customType ? dispatch(openMasterHabit(customType)) : open(type))}
                  type={type}
                />
              )}
              title={title}
              titleStyle={styles.title}
            />
          )}
        />
      </Card>
    </View>
  );
};

const { gray3, settingsBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  card: { backgroundColor: settingsBackground },
  content: { ...column, paddingBottom: 32 },
  head: { gap: 12, marginVertical: 12 },
  more: { fontSize: 14 },
  hint: { paddingHorizontal: 16, fontSize: 14, lineHeight: 20, color: gray3 },
  title: { fontSize: 13 },
});
