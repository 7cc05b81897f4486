import { act, fireEvent, screen } from 'expo-router/testing-library';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { renderScreen } from '@/testing/renderScreen';
import { AuthField } from './AuthField';
import { AuthShell } from './AuthShell';

const Page = () => (
  <AuthShell back hero="brand" title="Halo">
    <AuthField label="Kata sandi" secureTextEntry value="rahasia" />
    <AuthField label="Email" value="a@b.test" />
  </AuthShell>
);

test('the back button of a page that was opened by a link leads to the sign-in page', async () => {
  const app = await renderScreen(<Page />, { as: null, path: '/register' });
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(app.getPathname()).toBe('/login');
});

test('the language changes at once', async () => {
  await renderScreen(<Page />, { as: null });
  fireEvent.press(screen.getByRole('tab', { name: 'EN' }));
  expect(await screen.findByText('Run your shop from your phone')).toBeTruthy();
  await act(() => useLocaleStore.getState().setLocale('id'));
});

test('a password can be shown and hidden again', async () => {
  await renderScreen(<Page />, { as: null });
  const hidden = () => screen.getByLabelText('Kata sandi').props.secureTextEntry;
  expect(hidden()).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Tampilkan kata sandi' }));
  expect(hidden()).toBe(false);
  fireEvent.press(screen.getByRole('button', { name: 'Sembunyikan kata sandi' }));
  expect(hidden()).toBe(true);
});
