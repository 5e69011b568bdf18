import { StyleSheet, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { classImages } from '@/feature/schedule/classes/images';
import { isBooked, isFull, takesWaiting } from '@/feature/schedule/classes/rules';
import type { ClubClass } from '@/feature/schedule/classes/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledButton } from '@/ui/buttons/StyledButton';

type Props = { item: ClubClass; onPress: () => void; onBookedPress: () => void; testID?: string };

const texts = strings.findAClassTexts.buttons;
const { dark, grayAluminium, lightBlue, lightGreen, orange1 } = colorTable.colors;

/** Shows whether the class can be booked, is booked or has a waitlist. A press opens the class or the booking. */
export const FindAClassListItemButton = ({ item, onPress, onBookedPress, testID }: Props) => {
  const { waitlistID } = item;
  const link = (text: string, textColor: string) => (
    <LinkButton
      icon={classImages.checkedFilter}
      iconStyle={styles.icon}
      linkColors={{ textColor }}
      onPress={onBookedPress}
      text={text}
      textStyle={styles.link}
    />
  );
  const button = (text: string, width?: ViewStyle) => (
    <StyledButton
      buttonStyle={[styles.button, width]}
      onPress={onPress}
      testID={testID}
      text={text}
      textStyle={styles.text}
    />
  );
  if (waitlistID && !isFull(item)) {
    return (
      <StyledButton
        buttonStyle={[styles.button, styles.long, styles.available]}
        onPress={onPress}
        text={texts.classAvailable}
        textStyle={[styles.text, styles.dark]}
      />
    );
  }
  if (waitlistID) return link(texts.onWaitlist, orange1);
  if (isBooked(item)) return link(texts.booked, lightBlue);
  if (!isFull(item)) return button(texts.book);
  if (takesWaiting(item)) return button(texts.joinWaitlist, styles.long);
  return (
    <LinkButton disabled linkColors={{ disabledColor: grayAluminium }} text={texts.full} textStyle={styles.link} />
  );
};

const styles = StyleSheet.create({
  button: { minWidth: 72, paddingVertical: 5, paddingHorizontal: 10 },
  long: { minWidth: 124 },
  available: { backgroundColor: lightGreen },
  text: { fontSize: 12, fontWeight: '600' },
  dark: { color: dark },
  link: { fontSize: 12, fontWeight: '600', lineHeight: 26 },
  icon: { width: 14, height: 14, marginRight: 4 },
});
