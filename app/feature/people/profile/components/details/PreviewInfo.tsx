import { StyleSheet, View } from 'react-native';
import { getDateMoment, getFormattedDate } from '@/common/dates/dateHelpers';
import { calendarVisibilityPickerList } from '@/common/profile/calendarVisibility';
import { getHeight } from '@/common/profile/height';
import { getTimezoneLabel, getTimezoneList } from '@/common/profile/timezones';
import type { UnitsRecord } from '@/common/units/types';
import { shortText } from '@/common/units/units';
import type { UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { PreviewPhoneRow } from '@/feature/people/profile/components/consultation/PreviewPhoneRow';
import { PreviewRow } from '@/feature/people/profile/components/consultation/PreviewRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';

const texts = strings.profile.details;
const DATE = 'D MMMM YYYY';
/** The length of a date without a time, such as "2024-03-05". */
const DAY_LENGTH = 10;

type Props = Omit<UserProfile, 'id'> & {
  /** The current user's units, in which the height is shown. */
  units: UnitsRecord;
  /** True for a trainer's own profile. */
  isTrainerProfile?: boolean;
  /** True if the current user is a member of staff who looks at a client. */
  isTrainer?: boolean;
  /** True if the club also stores home and work phone numbers of its members. */
  hasClubAppAddOn?: boolean;
};

type Rows = [title: string, value?: string][];

const toDate = (date?: string) => date && getFormattedDate(date, DATE);
/** Formats a time from the server, which is in UTC, as the local day. */
const toLocalDate = (time?: string) => time && getDateMoment(time, time.length > DAY_LENGTH).format(DATE);
const capitalize = (text?: string) => text && text.charAt(0).toUpperCase() + text.slice(1);

/** A section of rows. Rows without a value are hidden, and so is an empty section. */
const Block = ({ title, rows }: { title: string; rows: Rows }) => {
  const filledRows = rows.filter(([, value]) => value);
  if (filledRows.length === 0) return null;
  return (
    <>
      <ListSection title={title} topSeparator={false} />
      {filledRows.map(([name, value]) => (
        <View key={name}>
          <PreviewRow item={value} title={name} />
          <ListDivider offset={16} />
        </View>
      ))}
    </>
  );
};

const Phone = ({ title, phone, extension }: { title: string; phone?: string; extension?: string }) => (
  <>
    <PreviewPhoneRow extension={extension} phone={phone} title={title} />
    <ListDivider offset={16} />
  </>
);

/** All details of a person, read-only. */
export const PreviewInfo = ({
  email,
  phone,
  homePhone,
  workPhone,
  workPhoneExtension,
  emergencyContactName,
  emergencyPhone,
  emergencyPhoneExtension,
  birthDate,
  height,
  sex,
  activeLevel,
  country,
  province,
  city,
  timezone,
  trainerBiography,
  settings = {},
  setup = {},
  units,
  isTrainerProfile = false,
  isTrainer = false,
  hasClubAppAddOn = false,
}: Props) => {
  const { fmsType, trainingPlanVisibleDay, units: own = {} } = settings;
  const zone = timezone ? getTimezoneList().find(({ id }) => id === timezone) : undefined;
  const visibility = calendarVisibilityPickerList.find(({ value }) => value === trainingPlanVisibleDay)?.label;
  const ownUnits = [own.weight, own.distance, own.bodystats].flatMap((unit) => (unit ? shortText(unit) : []));
  return (
    <View style={styles.block}>
      <Block title={texts.contact} rows={[[texts.email, email || ' ']]} />
      <Phone phone={phone} title={texts.phone} />
      {(hasClubAppAddOn || homePhone) && <Phone phone={homePhone} title={texts.homePhone} />}
      {(hasClubAppAddOn || workPhone) && (
        <Phone extension={workPhoneExtension} phone={workPhone} title={texts.workPhone} />
      )}
      {(emergencyContactName || emergencyPhone) && (
        <>
          <Block title={texts.emergency} rows={[[texts.emergencyName, emergencyContactName || ' ']]} />
          <Phone extension={emergencyPhoneExtension} phone={emergencyPhone} title={texts.emergencyPhone} />
        </>
      )}
      <Block
        title={texts.about}
        rows={[
          [texts.birthDate, toDate(birthDate)],
          [texts.height, height ? getHeight(height, units.unitBodystats) : undefined],
          [texts.sex, capitalize(sex)],
          [texts.activeLevel, activeLevel && texts.activeLevels[activeLevel]],
          [texts.biography, isTrainerProfile ? trainerBiography : undefined],
        ]}
      />
      <Block
        title={texts.address}
        rows={[
          [texts.city, city],
          [texts.province, province],
          [texts.country, country],
          [texts.timezone, zone && getTimezoneLabel(zone)],
        ]}
      />
      {isTrainer && (
        <Block
          title={texts.training}
          rows={[
            [texts.units, ownUnits.join(', ')],
            [texts.calendarVisibility, visibility],
            [texts.fmsType, capitalize(fmsType)],
            [texts.setUp, toLocalDate(setup.setupDate)],
            [texts.joined, toLocalDate(setup.joinedDate)],
          ]}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ block: { paddingBottom: 32 } });
