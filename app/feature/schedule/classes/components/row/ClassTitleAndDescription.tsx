/*
 * Draws the title, the level and a wrapping line of marks, each with an icon and a label. The
 * marks are first collected in an array, because drawing depends on their position: the first can
 * show a picture instead of its icon, and all but the last get a comma. A missing title, level or
 * location leaves no gap.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { Image } from '@/ui/images/Image';
import { Icon } from '@/ui/images/icon/Icon';
import { Cp, H6 } from '@/ui/text/Typography';

type Props = {
  title: string;
  organizerName: string;
  levelName?: string;
  locationName?: string;
  /**
   * Set only if clients book the class with a trainer and not at a club. Contains the kind of class and the trainer's picture.
   */
  item?: {
    /**
     * A missing flag counts as false and adds no mark.
     */
    appointmentType: { isVirtual?: boolean; isPaidSession?: boolean };
    organizer: { profileIconUrl?: string };
  };
};

/**
 * Shown while a trainer's picture loads. If there is no picture URL, the first mark has the user
 * icon instead.
 */
const noPhoto = require('@/assets/made/messenger/noPhoto.png');
const { grayText } = colorTable.colors;
const texts = strings.findAClassReimagineTexts;

export const ClassTitleAndDescription = ({ title, organizerName, levelName, locationName, item }: Props) => {
  // Without `item`, both flags and the picture are undefined, which leaves the organizer and, if
  // known, the location.
  const { isVirtual, isPaidSession } = item?.appointmentType ?? {};
  const picture = item?.organizer.profileIconUrl;
  // The organizer must stay first, because the picture replaces the icon at index 0. A virtual
  // class in "Room 2" gets three marks: the organizer and the virtual label, each with a comma,
  // then "Room 2" without one.
  const marks: [IconDefinition, string][] = [[icons.farCircleUser, organizerName]];
  if (isVirtual) marks.push([icons.farVideo, texts.virtual]);
  if (isPaidSession) marks.push([icons.farCoins, texts.sessionCredit]);
  if (locationName) marks.push([icons.farLocationDot, locationName]);

  return (
    <View style={styles.column}>
      {Boolean(title) && <H6 numberOfLines={1}>{title}</H6>}
      {Boolean(levelName) && <Cp style={styles.text}>{levelName}</Cp>}
      <View style={styles.marks}>
        {marks.map(([icon, label], index) => (
          <View key={label} style={styles.mark}>
            {index === 0 && picture ? (
              <Image defaultSource={noPhoto} loadingSource={noPhoto} source={{ uri: picture }} style={styles.picture} />
            ) : (
              <Icon color={grayText} icon={icon} size={16} />
            )}
            <Cp numberOfLines={1} style={[styles.text, styles.label]}>
              {index < marks.length - 1 ? `${label},` : label}
            </Cp>
          </View>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { flex: 1 },
  text: { color: grayText },
  marks: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 2, marginTop: 2 },
  mark: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  picture: { width: 16, height: 16, borderRadius: 8 },
  label: { flexShrink: 1 },
});
