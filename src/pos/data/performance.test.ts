import { device } from '@/testing/device';
import { loadPosPerformanceSettings, savePosPerformanceSettings } from './performance';

const KEY = 'pos_cart_mode_setting';
const DEFAULTS = { cartMode: 'SERVER_FIRST', autoRetrySync: true, showProductDetailImage: true };

test.each(['', 'null', '{', '{"cartMode":"local_first","autoRetrySync":0,"showProductDetailImage":"no"}'])(
  'the stored text %j is read as the default settings, and the next save works',
  async (text) => {
    device.set(KEY, text);
    expect(await loadPosPerformanceSettings()).toEqual(DEFAULTS);
    await savePosPerformanceSettings({ cartMode: 'LOCAL_FIRST' });
    expect(await loadPosPerformanceSettings()).toEqual({ ...DEFAULTS, cartMode: 'LOCAL_FIRST' });
  },
);

test('two simultaneous saves both take effect, and keep the fields that they do not change', async () => {
  device.set(KEY, '{"showProductDetailImage":false,"extra":1}');
  await Promise.all([
    savePosPerformanceSettings({ cartMode: 'LOCAL_FIRST' }),
    savePosPerformanceSettings({ autoRetrySync: false }),
  ]);
  expect(JSON.parse(device.get(KEY)!)).toEqual({
    cartMode: 'LOCAL_FIRST',
    autoRetrySync: false,
    showProductDetailImage: false,
    extra: 1,
  });
});
