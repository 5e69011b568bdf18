import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import type { ProfileRows } from '@/feature/people/myProfile/components/ProfileFields';
import { EditableLabelValuePair } from '@/feature/people/myProfile/components/reimagine/EditableLabelValuePair';
import { EditablePickerRow } from '@/feature/people/myProfile/components/reimagine/EditablePickerRow';
import { EditableSwitchRow } from '@/feature/people/myProfile/components/reimagine/EditableSwitchRow';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { H6 } from '@/ui/text/Typography';

const PhoneRow = ({
  title,
  phone,
  extension,
  isPhoneValid,
  isExtValid,
  onChangePhone,
  onChangeExtension,
  editable,
  keyboardType,
}: ComponentProps<ProfileRows['PhoneRow']>) => (
  <View style={styles.pair}>
    <View style={styles.phone}>
      <EditableLabelValuePair
        editable={editable}
        keyboardType={keyboardType}
        onChangeText={onChangePhone}
        title={title}
        valid={isPhoneValid}
        value={phone}
      />
    </View>
    <View style={styles.extension}>
      <EditableLabelValuePair
        editable={editable}
        keyboardType={keyboardType}
        onChangeText={onChangeExtension}
        title={strings.profile.extension}
        valid={isExtValid}
        value={extension}
      />
    </View>
  </View>
);

const Section: ProfileRows['Section'] = ({ title, children }) => (
  <View style={styles.card}>
    <H6 style={styles.title}>{capitalizeFirstLetterOfString(title)}</H6>
    {children}
  </View>
);

/** The rows of the redesigned profile form. */
export const redesignedRows: ProfileRows = {
  TextRow: EditableLabelValuePair,
  PhoneRow,
  PickerRow: EditablePickerRow,
  SwitchRow: EditableSwitchRow,
  Section,
};

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 16 },
  phone: { flex: 2 },
  extension: { flex: 1 },
  card: {
    marginTop: 16,
    marginHorizontal: 16,
    padding: 16,
    paddingBottom: 4,
    borderRadius: 16,
    backgroundColor: colors.white,
    boxShadow: '0 1px 4px rgba(36, 31, 32, 0.1)',
  },
  title: { marginBottom: 12, color: colors.neutral[500] },
});
