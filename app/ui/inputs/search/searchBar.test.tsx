import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { StyleSheet } from 'react-native';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { XolSearchBar } from '@/ui/inputs/search/reimagine/XolSearchBar';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import type { SearchBarHandle } from '@/ui/inputs/search/SearchField';
import { renderIn } from '@/ui/kit/testing/renderIn';

const input = () => screen.getByTestId('test:id/search_bar_input');
const clearButton = () => screen.queryByTestId('test:id/search_bar_clear');

describe.each([
  ['SearchBar', SearchBar],
  ['XolSearchBar', XolSearchBar],
])('%s', (_, Bar) => {
  it('can be cleared with its button and through its ref', () => {
    const onChangeText = jest.fn();
    const bar = createRef<SearchBarHandle>();
    renderIn(<Bar onChangeText={onChangeText} ref={bar} testID="own" />);
    expect(clearButton()).toBeNull();
    fireEvent.changeText(input(), 'yoga');
    fireEvent.press(screen.getByLabelText('Clear'));
    expect(clearButton()).toBeNull();
    fireEvent.changeText(input(), 'y');
    fireEvent.changeText(input(), '');
    expect(clearButton()).toBeNull();
    fireEvent.changeText(input(), 'run');
    act(() => bar.current?.clear());
    expect(clearButton()).toBeNull();
    expect(onChangeText.mock.calls.flat()).toEqual(['yoga', '', 'y', '', 'run', '']);
  });

  it.each([true, false])('has a readable placeholder (on dark: %p)', (dark) => {
    renderIn(<Bar dark={dark} />);
    const { backgroundColor } = StyleSheet.flatten(screen.root.props.style);
    const { contrastRatio } = checkContrastCompliance(input().props.placeholderTextColor, backgroundColor);
    expect(contrastRatio).toBeGreaterThan(3);
  });

  it('shows the clear button for an initial text', () => {
    renderIn(<Bar value="yoga" />);
    expect(clearButton()).toBeTruthy();
  });
});

it('shows the clear button for a text that the parent sets later, until the user clears the field', () => {
  const { rerender } = renderIn(<SearchBar value="" />);
  rerender(<SearchBar value="yoga" />);
  expect(clearButton()).toBeTruthy();
  rerender(<SearchBar value="" />);
  expect(clearButton()).toBeTruthy();
});
