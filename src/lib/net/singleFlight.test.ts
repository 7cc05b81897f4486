import { createSingleFlight } from './singleFlight';

test('a second start joins the first, and a failure frees the way', async () => {
  const flight = createSingleFlight<string>();
  const failing = flight.run(() => {
    throw new Error('no');
  });
  expect([flight.run(() => 'second'), flight.isBusy()]).toEqual([failing, true]);
  await expect(failing).rejects.toThrow('no');
  expect(await flight.run(() => 'third')).toBe('third');
});
