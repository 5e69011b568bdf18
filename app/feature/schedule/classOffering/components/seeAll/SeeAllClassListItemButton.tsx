import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { type ClassOfferingStatus, ClassOfferingStatuses } from '@/feature/schedule/classOffering/types';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { Icon } from '@/ui/images/icon/Icon';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Cp } from '@/ui/text/Typography';

const { book, booked, full, notAvailable } = strings.classOfferingTexts.buttonAction;

type Props = { classStatus: ClassOfferingStatus; onItemPress: () => void };

/** Shows whether the class is booked or can be booked, in the classic list. */
export const SeeAllClassListItemButton = ({ classStatus, onItemPress }: Props) => {
  const color = getButtonLinkTextColor(useTheme());
  switch (classStatus) {
    case ClassOfferingStatuses.IS_BOOKED:
      return (
        <View style={styles.slot}>
          <Cp style={[styles.text, { color }]}>{booked}</Cp>
          <Icon color={color} icon={icons.fasCircleCheck} size={14} />
        </View>
      );
    case ClassOfferingStatuses.BOOK_AVAILABLE:
      return <StyledButton buttonStyle={styles.button} onPress={onItemPress} text={book} textStyle={styles.text} />;
    default:
      return (
        <View style={styles.slot}>
          <Cp numberOfLines={1} style={[styles.text, styles.gray]}>
            {classStatus === ClassOfferingStatuses.CLASS_FULL ? full : notAvailable}
          </Cp>
        </View>
      );
  }
};

const styles = StyleSheet.create({
  slot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4, height: 32 },
  button: { minWidth: 80, height: 32, marginTop: 4, paddingVertical: 4 },
  text: { fontSize: 13, fontWeight: '600' },
  gray: { color: colorTable.colors.grayText },
});
