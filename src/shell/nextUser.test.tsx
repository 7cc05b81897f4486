import { act, screen, waitFor } from 'expo-router/testing-library';
import { apiRequest } from '@/core/api/client';
import { useAuthStore } from '@/core/session/authStore';
import { useReviewSettingsQuery, useUpdateReviewSettingsMutation } from '@/features/storefront/reviews/api';
import { exportCsv } from '@/platform/files/shareFile';
import { holdResponses } from '@/testing/intercept';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { useToast } from '@/ui/toast/ToastProvider';

/** Tests that a response has no effect if it arrives after its user has signed out. */

jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn() }));

const useTools = () => ({
  settings: useReviewSettingsQuery().data,
  save: useUpdateReviewSettingsMutation(),
  toast: useToast(),
  share: useShareCsv().share,
});
let page: ReturnType<typeof useTools>;

function Page() {
  page = useTools();
  return null;
}
/** As in the app, a sign-out closes all pages. */
const Guarded = () => (useAuthStore((state) => state.isAuthenticated) ? <Page /> : null);

async function openPage() {
  await renderScreen(<Guarded />);
  await waitFor(() => expect(page.settings).toBeDefined());
  return page;
}
const signOut = () => act(() => useAuthStore.getState().logout());
const signInNextUser = () => act(() => signIn('owner@kenanga.test'));

test('settings whose save ends after the sign-out do not appear in the next shop', async () => {
  const firstUser = await openPage();
  const before = firstUser.settings!.moderation_mode;
  const releaseResponses = holdResponses(/settings/);
  const saving = firstUser.save(before === 'MANUAL' ? 'AUTO' : 'MANUAL');
  await signOut();
  releaseResponses();
  await act(() => saving);

  await signInNextUser();
  await waitFor(() => expect(page.settings).toBeDefined());
  expect(page.settings?.moderation_mode).toBe(before);
});

test('a series of writes does not continue in the next shop, and shows no toast there', async () => {
  const firstUser = await openPage();
  const add = (question: string) => apiRequest('faqs', { method: 'POST', body: { question, answer: 'Ya' } });
  const releaseResponses = holdResponses(/faqs/);
  const writes = add('Satu?')
    .then(() => add('Dua?'))
    .then(
      () => firstUser.toast.success('Pesan lama'),
      () => firstUser.toast.error('Pesan lama'),
    );
  await signOut();
  await signInNextUser();
  releaseResponses();
  await act(() => writes);
  act(() => page.toast.info('Pesan baru'));

  expect(testShop().store.where('faqs', 'question', 'Dua?')).toEqual([]);
  expect(await screen.findByText('Pesan baru')).toBeTruthy();
  expect(screen.queryByText('Pesan lama')).toBeNull();
});

test('a file that is ready only after the sign-out is not shared, even if no other user has signed in', async () => {
  const firstUser = await openPage();
  const createFile = async () => ({ name: 'pertanyaan', text: JSON.stringify(await apiRequest('faqs')) });
  await act(() => firstUser.share(createFile));
  expect(exportCsv).toHaveBeenCalledTimes(1);

  const releaseResponses = holdResponses(/faqs/);
  let lateShare: Promise<unknown> | undefined;
  act(() => {
    lateShare = firstUser.share(createFile);
  });
  await signOut();
  releaseResponses();
  await act(async () => lateShare);
  expect(exportCsv).toHaveBeenCalledTimes(1);
});
