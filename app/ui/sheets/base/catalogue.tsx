import { Portal } from '@gorhom/portal';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import { SheetIcon } from '@/ui/sheets/base/SheetIcon';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetRow } from '@/ui/sheets/base/SheetRow';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import type { SheetBaseProps, SheetHandle } from '@/ui/sheets/base/types';
import { P } from '@/ui/text/Typography';

const Row = ({ icon, children }: { icon?: ReactNode; children: ReactNode }) => (
  <>
    <SheetItem>
      <SheetRow>
        {icon}
        {children}
      </SheetRow>
    </SheetItem>
    <SheetDivider offset={16} />
  </>
);

const Parts = () => (
  <View>
    <SheetHeader
      buttonPress={() => {}}
      buttonText="Apply"
      leftButtonPress={() => {}}
      leftButtonText="Cancel"
      title="Serving size"
    />
    <SheetContent>
      <Row icon={<SheetIcon icon={buttonIcons.calendar} spaceBetweenIcons />}>
        <SheetTitle>Reschedule</SheetTitle>
      </Row>
      <Row>
        <SheetTitle highlight>Every week</SheetTitle>
      </Row>
      <Row>
        <SheetTitle disable>Every month</SheetTitle>
      </Row>
      <Row icon={<SheetIcon destructive icon={buttonIcons.delete} spaceBetweenIcons />}>
        <SheetTitle destructive>Delete</SheetTitle>
      </Row>
    </SheetContent>
  </View>
);

const places = ['Riverside', 'Old Mill', 'Harbour', 'North Gate', 'Station', 'Market Hall', 'Lakeside', 'Hilltop'];
const clubs = Array.from({ length: 30 }, (_, index) => `${index + 1}. ${places[index % places.length]}`);

type Kind = Pick<SheetBaseProps, 'hideBackdrop' | 'maxHeight'> & { label: string; rows: number };

const Opener = ({ label, rows, ...rest }: Kind) => {
  const sheet = useRef<SheetHandle>(null);
  const close = () => sheet.current?.closeSheet();
  return (
    <>
      <LinkButton onPress={() => sheet.current?.openSheet()} text={label} />
      <Portal>
        <SheetBase
          {...rest}
          ref={sheet}
          renderContent={() => (
            <SheetContent>
              {clubs.slice(0, rows).map((club) => (
                <Row key={club}>
                  <SheetTitle>{club}</SheetTitle>
                </Row>
              ))}
            </SheetContent>
          )}
          renderHeader={() => <SheetHeader buttonPress={close} buttonText="Done" title="Choose a club" />}
        />
      </Portal>
    </>
  );
};

/**
 * A sheet with a text field. On iOS the sheet moves up, so that the keyboard doesn't cover the field. Parts without a colour
 * of their own follow the device's light or dark mode.
 */
const WithField = () => {
  const sheet = useRef<SheetHandle>(null);
  const close = () => sheet.current?.closeSheet();
  return (
    <>
      <LinkButton onPress={() => sheet.current?.openSheet()} text="Sheet with a field" />
      <Portal>
        <SheetBase
          ref={sheet}
          renderContent={() => (
            <SheetContent>
              <View style={styles.form}>
                <P>How was your week?</P>
                <StyledTextInput placeholder="Write a note" style={styles.field} />
              </View>
            </SheetContent>
          )}
          renderHeader={() => <SheetHeader buttonPress={close} buttonText="Done" title="Note" />}
        />
      </Portal>
    </>
  );
};

const Sheets = () => (
  <View style={styles.openers}>
    <Opener label="Short sheet" rows={4} />
    <Opener label="Long sheet" rows={30} />
    <Opener label="Sheet that opens half" maxHeight={320} rows={30} />
    <WithField />
    <Opener hideBackdrop label="Sheet without a shade" rows={3} />
  </View>
);

const styles = StyleSheet.create({
  form: { gap: 12, padding: 16 },
  field: { padding: 12, borderWidth: 1, borderRadius: 8, borderColor: colorTable.colors.gray, fontSize: 16 },
  openers: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Parts', Component: Parts },
  { title: 'Sheets', Component: Sheets },
];
