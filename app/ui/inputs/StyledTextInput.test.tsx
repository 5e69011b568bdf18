import { fireEvent, screen } from '@testing-library/react-native';
import { createRef, useState } from 'react';
import { StyleSheet, Text, type TextInput } from 'react-native';
import { system } from '@/platform/system/system';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ScrollView } from '@/ui/screen/ScrollView';

const field = () => screen.getByTestId(getTestID(TEST_ID.LABEL.INPUT)!);

it('uses the font of the current look, in any style', () => {
  const fontOf = () => StyleSheet.flatten(field().props.style).fontFamily;
  const input = <StyledTextInput style={{ fontFamily: 'Courier' }} />;
  renderIn(input);
  expect(fontOf()).toBe('BrandonText-Regular');
  screen.rerender(<StyledTextInput mulish />);
  expect(fontOf()).toBe('Mulish-Regular');
  renderIn(input, { look: 'redesigned' });
  expect(fontOf()).toBe('Mulish-Regular');
  renderIn(<StyledTextInput style={{ fontWeight: 'bold' }} />);
  const { fontFamily, fontWeight } = StyleSheet.flatten(field().props.style);
  expect([fontFamily, fontWeight]).toEqual(['BrandonText-Bold', undefined]);
});

it("doesn't scroll on a scrolling screen, so that iOS scrolls the screen to the field", () => {
  const notes = <StyledTextInput multiline />;
  renderIn(notes);
  expect(field().props.scrollEnabled).toBe(true);
  renderIn(<ScrollView>{notes}</ScrollView>);
  expect(field().props.scrollEnabled).toBe(false);
});

it('changes the type of the open keyboard on Android', () => {
  jest.replaceProperty(system, 'isAndroid', true);
  const ref = createRef<TextInput>();
  renderIn(<StyledTextInput keyboardType="default" ref={ref} />);
  const setNativeProps = jest.spyOn(ref.current!, 'setNativeProps');
  screen.rerender(<StyledTextInput keyboardType="numeric" ref={ref} />);
  expect(setNativeProps).toHaveBeenCalledWith({ keyboardType: 'numeric' });
});

it('renders its text from the value', () => {
  renderIn(<StyledTextInput multiline textRenderer={(text) => <Text>{text.toUpperCase()}</Text>} value="hi" />);
  expect(screen.getByText('HI')).toBeVisible();
  expect(field().props.value).toBeUndefined();
});

const Count = ({ onText }: { onText: (text: string) => void }) => {
  const [value, setValue] = useState('');
  const change = (text: string) => {
    onText(text);
    setValue(text);
  };
  return <StyledTextInput onChangeText={change} value={value} wholeNumber />;
};

it.each([
  ['2.5', '3'],
  ['7,4', '7'],
  ['12.', '12'],
  ['.', ''],
  ['0.125', '0'],
  ['2.125', '2'],
  ['1,250', '1250'],
  ['1250', '1250'],
])('shows "%s" in a field for whole numbers until it loses the focus, and passes on "%s" at once', (typed, whole) => {
  const onText = jest.fn();
  renderIn(<Count onText={onText} />);
  fireEvent.changeText(field(), typed);
  expect(field().props.value).toBe(typed);
  expect(onText.mock.lastCall).toEqual([whole]);
  fireEvent(field(), 'blur');
  expect(field().props.value).toBe(whole);
});

it.each([
  ['decimal-pad', '٧٢٫٥', '72.5'],
  ['number-pad', '۱۲०९', '1209'],
  ['phone-pad', '+٩٦٦ 50', '+966 50'],
  ['phone-pad', '０９０', '０９０'],
  ['default', '٧ يوم', '٧ يوم'],
] as const)('with the keyboard %s, reads "%s" as "%s"', (keyboardType, typed, text) => {
  const onText = jest.fn();
  renderIn(<StyledTextInput keyboardType={keyboardType} onChangeText={onText} />);
  fireEvent.changeText(field(), typed);
  expect(onText.mock.lastCall).toEqual([text]);
});
