import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { AccomplishmentsTitle } from '@/feature/home/clientHome/components/AccomplishmentsTitle';
import { DashboardProgressLayout } from '@/feature/home/clientHome/components/DashboardProgressLayout';
import { HomeRefreshControl } from '@/feature/home/clientHome/components/HomeRefreshControl';
import { HomeSections } from '@/feature/home/clientHome/components/HomeSections';
import { DashboardContext, initialValue } from '@/feature/home/clientHome/dashboardContext';
import type { HomeSection } from '@/feature/home/clientHome/types';
import { fetchClientDashData, getNextAccomplishments } from '@/feature/progress/progressTiles/actions';
import { DashboardAccomplishment } from '@/feature/progress/progressTiles/components/DashboardAccomplishment';
import { getAccomplishmentIds, getAccomplishments } from '@/feature/progress/progressTiles/selectors';
import { useCreateContextValue } from '@/ui/kit/contextValue/useContextValue';
import { PagedList } from '@/ui/list/PagedList';
import { column } from '@/ui/screen/screenSize';

const NONE: never[] = [];

/** The list counts as still after this time without a scroll event, in milliseconds. */
const STILL = 200;

/** Creates the context that tells the sections whether the home screen is being scrolled. */
const useDashboardContext = () => {
  const context = useCreateContextValue(initialValue);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);
  const moved = () => {
    const setScrolling = (isScrolling: boolean) => context.setValue({ isScrolling });
    if (!context.getValue().isScrolling) setScrolling(true);
    clearTimeout(rest.current);
    rest.current = setTimeout(() => setScrolling(false), STILL);
  };
  return { context, moved };
};

type Props = {
  sections: readonly HomeSection[];
  /** Drawn above the sections, over the full width. */
  top?: ReactNode;
};

/** The list of the home screen: first the sections, then the client's accomplishments. */
export const HomeList = ({ sections, top }: Props) => {
  const dispatch = useDispatch();
  // Hide the accomplishments of basic members, because they have no coach who would see them.
  const isShown = !useAppSelector(User.isBasicMember);
  const loaded = useAppSelector(getAccomplishments);
  const known = useAppSelector(getAccomplishmentIds);
  const ids = isShown ? known : NONE;
  const { context, moved } = useDashboardContext();
  // Loads the data of the home screen. The calendar isn't included, because the app loads it at each start.
  useEffect(() => {
    dispatch(fetchClientDashData());
  }, [dispatch]);
  return (
    <DashboardContext value={context}>
      <PagedList
        contentContainerStyle={styles.content}
        data={ids}
        keyExtractor={String}
        ListHeaderComponent={
          <>
            {top}
            <View style={[styles.ground, !!top && styles.sheet]}>
              <View style={styles.column}>
                <HomeSections sections={sections} />
                {ids.length > 0 && <AccomplishmentsTitle />}
              </View>
            </View>
          </>
        }
        // Pass all loaded accomplishments, also those that this version of the app can't show. Otherwise the next page
        // wouldn't load after a page that has nothing to show.
        loaded={isShown ? loaded : NONE}
        onNextPage={() => dispatch(getNextAccomplishments())}
        onScroll={moved}
        refreshControl={<HomeRefreshControl />}
        renderItem={({ item }) => (
          <View style={styles.ground}>
            <View style={[styles.column, styles.row]}>
              <DashboardAccomplishment id={item} />
            </View>
          </View>
        )}
      />
      <DashboardProgressLayout />
    </DashboardContext>
  );
};

const styles = StyleSheet.create({
  // Removes the list's usual maximum width, because the component above the sections has the full width.
  content: { maxWidth: '100%' },
  ground: { backgroundColor: colors.white },
  sheet: { paddingTop: 20, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  column: column,
  row: { paddingHorizontal: 16 },
});
