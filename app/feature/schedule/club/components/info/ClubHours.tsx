import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { FontScales } from '@/common/theme/typography';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { classImages } from '@/feature/schedule/classes/images';
import { InfoItemBase } from '@/feature/schedule/club/components/info/InfoItemBase';
import { formatHours } from '@/feature/schedule/club/hours';
import type { ClubDay, ClubWorkDay } from '@/feature/schedule/club/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';
import { Sp } from '@/ui/text/Typography';

const { closed, open } = strings.moreMenu;

const ClubWorkDayItem = ({ day: { weekDay, hours, isClose }, isFirst }: { day: ClubWorkDay; isFirst?: boolean }) => (
  <View style={styles.day}>
    <Sp style={[styles.status, isClose && styles.gray]}>{isFirst && (isClose ? closed : open)}</Sp>
    <Sp style={styles.name}>{weekDay.charAt(0).toUpperCase() + weekDay.slice(1, 3).toLowerCase()}</Sp>
    <Sp style={styles.gray}>{hours}</Sp>
  </View>
);

/** Shows today's opening hours. A press shows the other days. */
export const ClubHours = ({ days = [] }: { days?: ClubDay[] }) => {
  const [isOpen, setOpen] = useState(false);
  const [today, ...others] = formatHours(days, useAppSelector(getToday));
  if (!today) return null;
  return (
    // Limit the font size, because the columns for the days and their hours have no room for the largest fonts.
    <FontScalingProvider maxFontSizeMultiplier={FontScales.XL}>
      <Touchable
        accessibilityLabel={`${strings.findAClub.hours}: ${today.hours}`}
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        testID={getTestID(TEST_ID.CLUBS.TOGGLE_WORK_HOUR)}
      >
        <InfoItemBase icon={icons.farClockThree}>
          <ClubWorkDayItem day={today} isFirst />
          <Image source={classImages.downArrow} style={[styles.arrow, isOpen && styles.up]} />
        </InfoItemBase>
      </Touchable>
      {isOpen &&
        others.map((day) => (
          <InfoItemBase key={day.weekDay}>
            <ClubWorkDayItem day={day} />
          </InfoItemBase>
        ))}
    </FontScalingProvider>
  );
};

const { dark, grayText } = colorTable.colors;

const styles = StyleSheet.create({
  day: { flex: 1, flexDirection: 'row', gap: 12 },
  status: { width: 64, fontWeight: '600' },
  name: { width: 40 },
  gray: { color: grayText },
  arrow: { width: 16, height: 16, tintColor: dark },
  up: { transform: [{ rotate: '180deg' }] },
});
