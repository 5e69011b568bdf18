import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { system } from '@/platform/system/system';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { CustomMenuProvider } from '@/ui/menus/CustomMenuProvider';
import { PickerList } from '@/ui/pickers/PickerList';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const onSave = jest.fn();
const onCancel = jest.fn();
const choices = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ value: i + 1, label: `Choice ${i + 1}` }));
const press = (text: string) => fireEvent.press(screen.getByText(text));

beforeEach(() => jest.clearAllMocks());

describe('on iOS', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const unit = { singular: 'meal', plural: 'meals' };
  const open = (plural = unit.plural, current: number | null = 2) => {
    renderIn(
      <PickerList
        data={choices(5)}
        defaultValue={current}
        onCancel={onCancel}
        onSave={onSave}
        unit={{ ...unit, plural }}
      >
        <Text>Open</Text>
      </PickerList>,
    );
    press('Open');
  };
  const turn = (y: number) =>
    fireEvent.scroll(screen.getByText('Choice 1', { includeHiddenElements: true }), {
      nativeEvent: { contentOffset: { x: 0, y } },
    });

  /** Presses a button, and waits until the panel has slid in or out. */
  const pressAndWait = (text: string) => {
    press(text);
    act(() => jest.advanceTimersByTime(300));
  };

  test('the value of the wheel is saved only after "Apply"', () => {
    open();
    // Screen readers read only the selected value, not every row.
    screen.getByRole('slider', { value: { text: 'Choice 2' } });
    expect(screen.queryByText('Choice 1')).toBeNull();
    screen.getByText('meals');
    turn(0);
    screen.getByText('meal');
    pressAndWait('Cancel');
    expect([screen.queryByRole('slider'), onSave.mock.calls, onCancel.mock.calls]).toEqual([null, [], [[]]]);

    pressAndWait('Open');
    pressAndWait('Apply');
    pressAndWait('Open');
    turn(36 * 3);
    pressAndWait('Apply');
    expect(onSave.mock.calls).toEqual([[2], [4]]);
  });

  test("a wheel that wasn't turned returns its first option if there was no value", () => {
    open(undefined, null);
    pressAndWait('Apply');
    expect(onSave.mock.calls).toEqual([[1]]);
  });

  test("the light text colours of a dark screen aren't used in the light panel", () => {
    const white = { color: 'rgba(255, 255, 255, 1)' };
    const theme = { buttons: { link: { text: white } } };
    renderIn(
      <PickerList data={choices(2)} defaultValue={1} onSave={onSave}>
        <LinkButton text="Open" />
      </PickerList>,
      { theme },
    );
    expect(screen.getByText('Open')).toHaveStyle(white);
    press('Open');
    expect(screen.getByText('Apply')).not.toHaveStyle(white);
  });

  test('a unit needs both a singular and a plural', () => {
    open('');
    expect(screen.queryByText('meal')).toBeNull();
  });
});

describe('on Android', () => {
  beforeEach(() => jest.replaceProperty(system, 'isAndroid', true));
  afterEach(() => jest.restoreAllMocks());

  const open = (count: number, disabled = false) => {
    renderIn(
      <CustomMenuProvider>
        <PickerList
          data={choices(count)}
          defaultValue={2}
          disabled={disabled}
          insets={{ bottom: 34 }}
          onSave={onSave}
          touchable={false}
        >
          <LinkButton text="Open" />
        </PickerList>
      </CustomMenuProvider>,
    );
    fireEvent(screen.getByText('Open'), 'layout', { nativeEvent: { layout: { width: 390, height: 844 } } });
    press('Open');
  };
  const list = () => screen.findByTestId('test:id/picker_list');

  test.each([
    [3, 178],
    [20, 400],
  ])('a menu with %d options is %d high', async (count, height) => {
    open(count);
    expect((await list()).props.style).toMatchObject({ height });
  });

  test('a selected option is saved at once', async () => {
    open(3);
    await list();
    press('Choice 3');
    expect(onSave.mock.calls).toEqual([[3]]);
  });

  test('a disabled picker stays closed', async () => {
    open(3, true);
    await expect(list()).rejects.toThrow();
  });
});
