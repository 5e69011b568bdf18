/*
 * Demonstrates the form components with sample data, grouped into small demo components that
 * `entries` pairs with their titles. `Form` and `Switches` keep their values in local state,
 * because the fields and switches show a change only once it comes back to them as `value`. The
 * other demos are static.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { Card } from '@/ui/form/Card';
import { CardHeader } from '@/ui/form/CardHeader';
import { CardWrapper } from '@/ui/form/CardWrapper';
import { EditPickerRow } from '@/ui/form/EditPickerRow';
import { EditRow } from '@/ui/form/EditRow';
import { EditSwitchRow } from '@/ui/form/EditSwitchRow';
import { InfoContent } from '@/ui/form/InfoContent';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { LabelValuePair } from '@/ui/form/LabelValuePair';
import { Row } from '@/ui/form/Row';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { isEmail } from '@/ui/inputs/inputValidators';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { P } from '@/ui/text/Typography';

const Form = () => {
  // Checked again with `isEmail` on each change. Clearing the field removes the error mark, since
  // the row isn't `required`.
  const [email, setEmail] = useState('mia@example');
  // Stays a string, as the text field reports it. The unit is drawn beside the field and never
  // becomes part of the value.
  const [weight, setWeight] = useState('64');
  // Has two lines to show a `multiline` row, which has a minimum height instead of a fixed one and
  // so grows with its text.
  const [about, setAbout] = useState('Back after a year of cycling.\nLooking for a class in the mornings.');
  // Shared by both switch rows, so turning one turns the other too.
  const [isOn, setOn] = useState(true);
  return (
    <View>
      <EditRow onChangeText={setEmail} title="E-mail" valid={isEmail(email)} value={email} />
      <ListDivider offset={16} />
      <EditRow keyboardType="numeric" onChangeText={setWeight} title="Weight" unit="kg" value={weight} />
      <ListDivider offset={16} />
      <EditRow editable={false} title="Member number" value="4711-0815" />
      <ListDivider offset={16} />
      <EditPickerRow onPress={() => {}} title="Date of birth" value="14 May 1991" />
      <ListDivider offset={16} />
      <EditPickerRow onPress={() => {}} title="Start" valid={false} value="1 January 2019" />
      <ListDivider offset={16} />
      <EditRow multiline onChangeText={setAbout} title="About you" value={about} />
      <ListDivider offset={16} />
      <EditSwitchRow label="Remind me of my classes" onChange={setOn} value={isOn} />
      <ListDivider offset={16} />
      <EditSwitchRow label="Share with my trainer" onChange={setOn} title="Progress photos" value={isOn} />
    </View>
  );
};

/**
 * Goes through `InfoContent.Type` itself, so a type added there shows up here too. The error title
 * appears beside `disable` only, and `hyperLink` is the only value that takes presses.
 */
const Information = () => (
  <View>
    {Object.values(InfoContent.Type).map((type) => (
      <View key={type}>
        <InfoWrap>
          <InfoRow>
            <InfoTitle error={type === 'disable'}>Membership</InfoTitle>
            <InfoTitle>since 2021</InfoTitle>
          </InfoRow>
          <InfoRow>
            <InfoContent editable={type === 'hyperLink'} type={type}>
              All clubs, {type}
            </InfoContent>
          </InfoRow>
        </InfoWrap>
        <ListDivider offset={16} />
      </View>
    ))}
  </View>
);

/**
 * The second switch shows the opposite of `isOn`, so it has to invert what it reports. Turning it
 * on reports true, which stores false and turns the first one off. The disabled pair has fixed
 * values.
 */
const Switches = () => {
  const [isOn, setOn] = useState(true);
  return (
    <View style={styles.switches}>
      <SwitchTheme onValueChange={setOn} value={isOn} />
      <SwitchTheme onValueChange={(value) => setOn(!value)} value={!isOn} />
      <SwitchTheme disabled value />
      <SwitchTheme disabled value={false} />
    </View>
  );
};

/**
 * The second pair goes without border and margin because the total, not another pair, follows it.
 */
const Cards = () => (
  <CardWrapper>
    <CardHeader title="Next payment" />
    <View style={styles.card}>
      <LabelValuePair label="Due on" value="1 February" />
      <LabelValuePair label="Paid with" value="Card ending in 4242" borderBottom={false} marginBottom={false} />
      <Row>
        <P>Total</P>
        <P>$49.00</P>
      </Row>
    </View>
  </CardWrapper>
);

/**
 * The padding leaves a strip of 40 in the app bar's colour, like a header. The card grows into the
 * remaining 200 - 40 = 160.
 */
const Screen = () => (
  <View style={{ height: 200, paddingTop: 40, backgroundColor: useTheme().appBar.backgroundColor }}>
    <Card style={styles.card}>
      <P>A screen's content, below its header</P>
    </Card>
  </View>
);

/**
 * `card` pads both the content in `Cards` and the card in `Screen`, so a change to it affects both
 * demos.
 */
const styles = StyleSheet.create({
  switches: { flexDirection: 'row', gap: 16, paddingHorizontal: 16 },
  card: { padding: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Form', Component: Form },
  { title: 'Information', Component: Information },
  { title: 'Switches', Component: Switches },
  { title: 'Card among others', Component: Cards },
  { title: 'Card of a screen', Component: Screen },
];
