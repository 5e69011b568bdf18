import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchWaterTrackerDay, openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import { getTotalDailyWaterIntake, getWaterUnit, isWaterTotalKnown } from '@/feature/nutrition/waterTracker/selectors';
import { formatWaterAmount } from '@/feature/nutrition/waterTracker/waterAmounts';
import { addMenuImagesReimagine } from '@/feature/schedule/addMenu/images';
import { getShownDay } from '@/feature/schedule/thingsToDo/selectors';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';

/** The water intake of the day that the home screen shows. A press opens the details of that day. */
export const WaterToday = () => {
  const dispatch = useDispatch();
  const today = useAppSelector(getToday);
  const date = useAppSelector(getShownDay);
  // Loads only other days than today, because the home screen loads today's water itself.
  useEffect(() => {
    if (date !== today) dispatch(inPlace(fetchWaterTrackerDay({ date })));
  }, [date, dispatch, today]);
  const total = useAppSelector((state) => getTotalDailyWaterIntake(User.id(state), date)(state));
  const isKnown = useAppSelector((state) => isWaterTotalKnown(User.id(state), date)(state));
  const unit = useAppSelector(getWaterUnit);
  return (
    <View style={styles.card}>
      <ListTouchable onPress={() => dispatch(openWaterIntakeScreen({ date }))}>
        <ListItem size={ListItem.Size.Medium}>
          <View style={styles.row}>
            <Image source={addMenuImagesReimagine.water} style={styles.icon} />
            <View style={styles.title}>
              <ListTitle>{strings.waterTrackerStrings.title}</ListTitle>
            </View>
            {isKnown && <ListTitle>{formatWaterAmount(total, unit)}</ListTitle>}
            <ListRightArrow />
          </View>
        </ListItem>
      </ListTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  // The same style as the cards of the tasks.
  card: {
    marginHorizontal: 16,
    marginVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.gray[400],
    overflow: 'hidden',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 24, height: 24, tintColor: colorTable.colors.blue2 },
  title: { flex: 1 },
});
