/*
 * Tests the switching of shop modules on the screen, in the session and in the stored session.
 * Several tests hold back or replace responses to create situations that depend on timing, such as
 * a list that arrives after a newer switch.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { act, screen } from '@testing-library/react-native';
import { apiRequest } from '@/core/api/client';
import { t } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { readStoredSession } from '@/core/session/storedSession';
import { isModuleOn } from '@/lib/shop/shopModules';
import { holdResponses, intercept, respondWith } from '@/testing/intercept';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { BusinessFeaturesScreen } from './BusinessFeaturesScreen';

/**
 * `Page` hands out the query client of the rendered tree, so that a test can start a re-read
 * itself.
 */
let cache: QueryClient;
function Page() {
  cache = useQueryClient();
  return <BusinessFeaturesScreen />;
}
const open = (as?: string) => renderScreen(<Page />, { path: '/business-features', as });
const isOn = (key: string) => isModuleOn(useAuthStore.getState().shop, key);

test('modules switch on and off in the order of their dependencies, and the session changes at once', async () => {
  await open();
  await screen.findByText('Aktifkan dulu: Paket Member');
  await press('Paket Member');
  await screen.findByText('Paket Member aktif');
  await press('Check-in');
  await screen.findByText('Check-in aktif');
  // The stored session is checked as well, because the switch has to survive a restart of the app.
  expect(isModuleOn((await readStoredSession())?.shop, 'checkin')).toBe(true);

  await press('Paket Member');
  await screen.findByText('Masih dipakai oleh: Check-in');
  await press('Check-in');
  // By the loaded rows nothing depends on Check-in, so the dialog opens and the refusal comes from
  // the response. "tickets" has a display name, while "gates" is unknown and appears as its key.
  const restore = intercept(
    /shop-modules\/checkin/,
    respondWith(200, { status: false, code: 'MODULE_DEPENDENCY', dependents: ['tickets', 'gates'] }),
  );
  await press('Matikan');
  await screen.findByText('Masih dipakai oleh: Tiket, gates');
  expect(isOn('checkin')).toBe(true);
  restore();
  // The dialog stays open after the refusal, so the same button can be pressed again.
  await press('Matikan');
  await screen.findByText('Check-in dimatikan');
  expect([isOn('passes'), isOn('checkin')]).toEqual([true, false]);
});

test("staff cannot switch modules, and see the shop's own names for them", async () => {
  await open('admin@anggrek.test');
  await screen.findByText('Paket Perawatan');
  expect(screen.getAllByText('Aktif')).toHaveLength(3);
  expect(screen.queryAllByRole('switch')).toHaveLength(0);
});

test('a response without a valid row does not change the session', async () => {
  // A numeric key makes the row invalid. The list is then empty, but the session must keep its
  // modules.
  intercept(/shop-modules$/, respondWith(200, { status: true, data: [{ key: 7 }] }));
  await open('owner@anggrek.test');
  await screen.findByText('Belum ada fitur');
  expect(isOn('passes')).toBe(true);
});

test('a late response does not undo a switch', async () => {
  await open('owner@kenanga.test');
  await screen.findByText('Aktifkan dulu: Paket Member');
  const respond = holdResponses(/shop-modules$/);
  // `void` keeps `act` from waiting for the re-read, whose response is being held.
  await act(async () => void cache.refetchQueries({ queryKey: ['shop-modules'] }));
  await press('Paket Member');
  await screen.findByText('Paket Member aktif');
  // The old list is released after the switch. The extra request gives it time to arrive before
  // the checks.
  await act(async () => {
    respond();
    await apiRequest('shop-modules');
  });
  expect(isOn('passes')).toBe(true);
  expect(screen.queryByText('Aktifkan dulu: Paket Member')).not.toBeOnTheScreen();
});

test('a slow save does not close the check-in settings that the user has opened again', async () => {
  await open('owner@anggrek.test');
  await press(t('id', 'm1.ck.set.open'));
  await type('Dari', '0700');
  await type('Sampai', '2100');
  const respond = holdResponses(/PUT .*shop-modules/);
  await press('Simpan');
  await screen.findByText('Menyimpan…');
  // The sheet is closed and opened again while the first save is still waiting for its response.
  await press('Batal');
  await press(t('id', 'm1.ck.set.open'));
  await type('Dari', '0800');
  respond();
  await screen.findByText(t('id', 'm1.ck.set.saved'));
  // Lets a delayed close take effect, if there is one, before the check that the new input is
  // still there.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await screen.findByDisplayValue('08:00');
});
