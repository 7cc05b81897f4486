/*
 * Tests the buttons, inputs, module settings, locale detection, option lists and tab routes of
 * this folder. The components are rendered with `renderKit`, and several expected numbers and
 * colours come from the theme, so a change of its tokens can fail these tests. One test writes to
 * the shared `useAuthStore`, and another replaces `Intl.DateTimeFormat` with a spy.
 */
import { fireEvent, renderHook, screen } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { Colors } from '@/core/theme/themeColors';
import { Field } from '@/kit/Input';
import { OnSurfaceContext } from '@/kit/surface';
import { renderKit } from '@/testing/renderKit';
import { signIn } from '@/testing/signIn';
import { Button, ButtonSpinner, ButtonText } from './ClassButton';
import { Input, InputField, InputIcon, InputSlot } from './ClassInput';
import { detectDeviceLocale } from './detectDeviceLocale';
import { moduleSettings, useModuleSettings } from './moduleSettings';
import { PRODUCT_STATUS_OPTIONS, STAFF_ROLE_OPTIONS } from './options';
import { dashboardTabRoutes } from './tabRoutes';

test.each([{ disabled: true }, { isDisabled: true }])('a button with %p cannot be pressed', (off) => {
  const onPress = jest.fn();
  renderKit(
    <Button onPress={onPress} {...off}>
      <ButtonText>Ubah</ButtonText>
    </Button>,
  );
  fireEvent.press(screen.getByRole('button'));
  expect(onPress).not.toHaveBeenCalled();
  expect(screen.getByRole('button')).toHaveStyle({ opacity: 0.5 });
});

// The radius of 14 is the ceiling for small buttons, and the 12 comes from `SPINNER.sm`. The text
// and spinner get no style here, so the values must have come through the context.
test('a small outline button sets the style of the text and spinner in it', () => {
  renderKit(
    <Button variant="outline" size="sm">
      <ButtonSpinner testID="spinner" />
      <ButtonText>Ubah</ButtonText>
    </Button>,
  );
  expect(screen.getByRole('button')).toHaveStyle({ minHeight: 36, borderRadius: 14, backgroundColor: '#FFFFFF' });
  expect(screen.getByText('Ubah')).toHaveStyle({ fontSize: 12.5, color: Colors.light.text });
  // The spinner is `aria-hidden`, so the query would not find it without `includeHiddenElements`.
  expect(screen.getByTestId('spinner', { includeHiddenElements: true }).props.size).toBe(12);
});

// Off a card, the look of the field sets the border width to 0, which replaces the 1.5 of the box.
test.each([
  { onCard: true, border: { borderWidth: 1.5, borderColor: '#4945FF' } },
  { onCard: false, border: { borderWidth: 0 } },
])('a focused input has a border only if it is on a card (on a card: $onCard)', ({ onCard, border }) => {
  renderKit(
    <OnSurfaceContext value={onCard}>
      <Field label="Harga">
        <Input testID="box">
          <InputIcon icon="tag" />
          <InputField />
          <InputSlot />
        </Input>
      </Field>
    </OnSurfaceContext>,
  );
  // The event goes to the text field but the check is on the box, so this covers the path through
  // `InputContext`. The lookup works because the field takes its label from `Field`.
  fireEvent(screen.getByLabelText('Harga'), 'focus');
  expect(screen.getByTestId('box')).toHaveStyle(border);
});

test('a disabled input takes no text', () => {
  renderKit(
    <Input isDisabled>
      <InputField placeholder="Nama" />
    </Input>,
  );
  expect(screen.getByPlaceholderText('Nama')).toBeDisabled();
});

test('the settings of a module are empty if it has none or if the shop has the older list of modules', async () => {
  const modules = { checkin: { enabled: true, settings: { repeat: 5 } }, passes: { enabled: true } };
  expect(moduleSettings({ modules: ['passes'] }, 'passes')).toEqual({});
  expect(moduleSettings({ modules }, 'passes')).toEqual({});
  // Signing in comes first, because the update below leaves a missing shop as it is.
  await signIn();
  useAuthStore.setState(({ shop }) => ({ shop: shop && { ...shop, modules } }));
  expect(renderHook(() => useModuleSettings('checkin')).result.current).toEqual({ repeat: 5 });
});

test.each([
  ['id-ID', 'id'],
  ['ID', 'id'],
  ['en-GB', 'en'],
])('a phone with the locale %s has the language %s', (locale, language) => {
  // Must be created before the spy, since afterwards the constructor returns the mock. Only the
  // locale is replaced; the other resolved options stay real.
  const format = new Intl.DateTimeFormat();
  jest
    .spyOn(Intl, 'DateTimeFormat')
    .mockReturnValue({ ...format, resolvedOptions: () => ({ ...format.resolvedOptions(), locale }) });
  expect(detectDeviceLocale()).toBe(language);
});

test('the options have the order of the source code, and `dashboardTabRoutes` contains all tab pages', () => {
  expect(PRODUCT_STATUS_OPTIONS.map(({ value }) => value)).toEqual([0, 1, 2]);
  expect(STAFF_ROLE_OPTIONS.at(-1)).toEqual({ label: 'Kitchen', value: 'KITCHEN' });
  // Sorting makes the check independent of the order of the tabs. `map` has made a new array, so
  // the routes themselves are not reordered.
  expect(dashboardTabRoutes.map(({ href }) => href).sort()).toEqual(['/', '/products', '/reports', '/sales', '/shop']);
});
