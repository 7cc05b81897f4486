import { createSingleFlight } from './singleFlight';

test('a second call joins the running work, and after a failure new work can start', async () => {
  const flight = createSingleFlight<string>();
  const failing = flight.run(() => {
    throw new Error('no');
  });
  expect([flight.run(() => 'second'), flight.isBusy()]).toEqual([failing, true]);
  await expect(failing).rejects.toThrow('no');
  expect(await flight.run(() => 'third')).toBe('third');
});
