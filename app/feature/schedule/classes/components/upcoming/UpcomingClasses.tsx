import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useClock } from '@/common/today/useClock';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getBookButton } from '@/feature/schedule/classes/components/upcoming/bookButton';
import { ClassTile } from '@/feature/schedule/classes/components/upcoming/ClassTile';
import { TileRow } from '@/feature/schedule/classes/components/upcoming/TileRow';
import { classic, redesigned } from '@/feature/schedule/classes/generations';
import { classImages } from '@/feature/schedule/classes/images';
import { getInstructorName } from '@/feature/schedule/classes/rules';
import { formatClassTime, getClassVacancy, getCurrentClasses } from '@/feature/schedule/classes/times';
import { ClassLoad } from '@/feature/schedule/classes/types';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { isTablet } from '@/ui/screen/device';

const { findAClassTexts, findAClassReimagineTexts } = strings;

/** The next classes of the member's club, on the home screen. */
export const UpcomingClasses = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { actions, select } = allowTotalRedesign ? redesigned : classic;
  const loaded = useAppSelector(select.upcomingClasses);
  const status = useAppSelector((state) => select.getStatus(state, ClassLoad.upcoming));
  // Renders again each minute, because classes end while the home screen is open.
  useClock(60_000);
  const classes = getCurrentClasses(loaded ?? []).slice(0, isTablet() ? 12 : 6);
  const { title } = findAClassTexts.upcomingClassesNull;
  return (
    <TileRow
      draw={(item) => (
        <ClassTile
          button={getBookButton(item)}
          details={[getInstructorName(item.instructorName), getClassVacancy(item.clientCount, item.maxClients)]}
          level={item.levelName}
          name={item.className}
          opening={actions.openClassAction(item.externalID, item.externalApplicationID)}
          picture={item.ClassTypeImage}
          time={formatClassTime({ date: item.localStartDate, showDay: true })}
        />
      )}
      hasSeeMore
      items={classes}
      keyOf={({ externalID }) => externalID}
      linkText={allowTotalRedesign ? findAClassReimagineTexts.findAClass : findAClassTexts.findAClass}
      onOpenAll={() => dispatch(actions.navigateToFindAClass())}
      outcome={{
        status,
        onRetry: () => dispatch(actions.fetchUpcomingClassesAction()),
        empty: allowTotalRedesign ? (
          <XolNullScreen icon={classImages.fitnessClass} style={styles.empty} title={title} />
        ) : (
          // This list has no date selection, so leave out the hint to select another day.
          <NullScreen size={NullScreen.Size.Medium} text="" type={NullScreen.Type.FindAClass} />
        ),
      }}
      title={allowTotalRedesign ? findAClassReimagineTexts.availableClasses : findAClassTexts.upcomingClasses}
    />
  );
};

const styles = StyleSheet.create({ empty: { flex: 0, backgroundColor: colorTable.colors.white } });
