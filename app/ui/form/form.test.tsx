import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { StyleSheet, Switch } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { EditPickerRow } from '@/ui/form/EditPickerRow';
import { EditRow } from '@/ui/form/EditRow';
import { EditSwitchRow } from '@/ui/form/EditSwitchRow';
import { InfoContent } from '@/ui/form/InfoContent';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

const { grayAluminium, inputError } = colorTable.colors;
const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style);

describe('a row with a text field', () => {
  it.each<[string, ComponentProps<typeof EditRow>, string]>([
    ['wrong', { value: 'x', valid: false }, inputError],
    ['right', { value: 'x' }, grayAluminium],
    ['empty', { value: '', valid: false }, grayAluminium],
    ['locked', { value: 'x', valid: false, editable: false }, grayAluminium],
  ])('colours its label when it is %s', (_name, props, color) => {
    renderIn(<EditRow title="Phone" {...props} />);
    expect(styleOf('Phone').color).toBe(color);
  });

  it('shows the formatted value, and passes on the typed text', () => {
    const onChangeText = jest.fn();
    const formateText = (value: string) => value.replace(/(\d{3})(?=\d)/g, '$1 ');
    renderIn(
      <EditRow formateText={formateText} onChangeText={onChangeText} title="Phone" unit="home" value="555123" />,
    );
    const field = screen.getByTestId(getTestID(TEST_ID.LABEL.INPUT, 'Phone') as string);
    expect(field.props).toMatchObject({ value: '555 123', maxLength: 10_000 });
    fireEvent.changeText(field, '555 1234');
    expect(onChangeText).toHaveBeenCalledWith('555 1234');
    expect(field.props.value).toBe('555 123');
    expect(screen.getByText('home')).toBeVisible();
  });
});

it('opens a picker only if the value is editable', () => {
  const onPress = jest.fn();
  const row = { onPress, formateText: (day: string) => `Day ${day}`, value: '1' };
  renderIn(<EditPickerRow {...row} editable={false} title="Start" />);
  fireEvent.press(screen.getByText('Day 1'));
  expect(onPress).not.toHaveBeenCalled();
  renderIn(<EditPickerRow {...row} title="Start" valid={false} />);
  fireEvent.press(screen.getByText('Day 1'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(styleOf('Day 1').backgroundColor).toBe(inputError);
  expect(styleOf('Start').color).toBe(grayAluminium);
});

it('passes on the new value of a switch', () => {
  const onChange = jest.fn();
  renderIn(<EditSwitchRow label="Remind me" onChange={onChange} value={false} />, {
    theme: { buttons: { general: { backgroundColor: undefined } } },
  });
  const control = screen.getByTestId(getTestID(TEST_ID.SWITCH.BUTTON) as string);
  fireEvent(control, 'valueChange', true);
  expect(onChange).toHaveBeenCalledWith(true);
  expect(screen.UNSAFE_getByType(Switch).props.trackColor.true).toBe(colorTable.colors.lightBlue);
  // Otherwise the switch would be at the top of its row on iOS.
  expect(StyleSheet.flatten(control.props.style).alignSelf).toBe('auto');
});

it('makes a value pressable only if it is editable', () => {
  const onPress = jest.fn();
  renderIn(
    <>
      <InfoContent onPress={onPress} type={InfoContent.Type.HyperLink}>
        Fixed
      </InfoContent>
      <InfoContent editable onPress={onPress}>
        Open
      </InfoContent>
    </>,
  );
  expect(screen.getByRole('button')).toHaveTextContent('Open');
  fireEvent.press(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

it('grows with enlarged text', () => {
  const height = () => StyleSheet.flatten(screen.root.props.style).height;
  renderIn(<InfoWrap>{null}</InfoWrap>);
  expect(height()).toBe(66);
  renderIn(
    <FontScalingProvider>
      <InfoWrap>{null}</InfoWrap>
    </FontScalingProvider>,
  );
  expect(height()).toBeUndefined();
});
