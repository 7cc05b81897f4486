import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ApiError } from '@/core/api/envelope';
import { ConnectionError } from '@/core/api/send';
import { storedRecord } from '@/core/api/storedRecord';
import { DashboardKit } from '@/core/theme/DashboardKit';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { useRecordForm } from './useRecordForm';

type Shelf = { id: number; name: string; place: string };
const FIELDS = ['name', 'place'] as const;

/** Lets two devices edit one record, while responses arrive late, in another order or never. Returns what went wrong. */
async function editAtRandom(seed: number): Promise<string | undefined> {
  let state = seed * 7919;
  const randomBelow = (limit: number) => {
    state = (state * 48271) % 2147483647;
    return state % limit;
  };
  let stored: Shelf = { id: 1, name: 'Kiri', place: 'Depan' };
  const savedTexts = new Set<string>();
  const typed: Partial<Shelf> = {};
  /** The values of the other device that the user has not seen yet. */
  const unseen: Partial<Shelf> = {};
  let failure: string | undefined;

  const requests: (() => void)[] = [];
  const request = <Result,>(respond: () => Result) =>
    new Promise<Result>((resolve, reject) => {
      requests.push(() => {
        try {
          resolve(respond());
        } catch (error) {
          reject(error);
        }
      });
    });
  const shelfRecord = storedRecord({
    values: (row: Shelf = stored) => row,
    payload: ({ name, place }) => ({ name, place }),
    read: () => request(() => stored),
    update: ({ payload }) =>
      request(() => {
        const fate = randomBelow(10);
        if (fate === 0) throw new ApiError('Refused', 422, {});
        if (fate === 1) throw new ConnectionError();
        for (const field of FIELDS)
          if (unseen[field] && payload[field] !== unseen[field]) failure = `${unseen[field]} was overwritten without a warning`;
        stored = { ...stored, ...payload };
        for (const field of FIELDS) savedTexts.add(stored[field]);
        // The record is saved, but the response is lost.
        if (fate < 4) throw new ConnectionError();
      }),
    stale: [['shelf']],
  });

  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>
      <DashboardKit>
        <ToastProvider>{children}</ToastProvider>
      </DashboardKit>
    </QueryClientProvider>
  );
  const { result, unmount } = renderHook(
    () => {
      const { data } = useQuery({ queryKey: ['shelf'], queryFn: () => request(() => stored), initialData: stored });
      return useRecordForm(shelfRecord, { row: data, followsRow: true });
    },
    { wrapper },
  );

  for (let step = 1; step <= 40 && !failure; step++) {
    const form = result.current;
    const field = FIELDS[randomBelow(2)];
    const action = randomBelow(8);
    await act(async () => {
      if (action < 2) {
        typed[field] = `typed ${step}`;
        form.set({ [field]: typed[field] });
      } else if (action === 2 && !form.busy) form.save();
      // A save cannot know of changes after its re-read, so the other device waits for the end of the save.
      else if (action === 3 && !form.busy) {
        unseen[field] = `other ${step}`;
        stored = { ...stored, [field]: unseen[field] };
      } else if (action === 4) client.invalidateQueries();
      // The back end may respond to the requests in any order.
      else requests.splice(randomBelow(requests.length || 1), 1)[0]?.();
    });
    const { values, fieldErrors } = result.current;
    for (const name of FIELDS) {
      if (fieldErrors[name] || values[name] === unseen[name]) delete unseen[name];
      const text = typed[name];
      if (text && values[name] !== text && !savedTexts.has(text)) failure = `"${text}" is lost`;
    }
  }
  unmount();
  client.clear();
  return failure;
}

test('over an unreliable connection, no typed text is lost, and no value of another device is overwritten without a warning', async () => {
  const failures: string[] = [];
  for (let seed = 1; seed <= 100; seed++) {
    const failure = await editAtRandom(seed);
    if (failure) failures.push(`seed ${seed}: ${failure}`);
  }
  expect(failures).toEqual([]);
});
