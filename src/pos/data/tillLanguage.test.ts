import { device } from '@/testing/device';
import { applyLanguage } from './tillLanguage';

test('the chosen language is stored for the next start, in a browser under two keys', () => {
  applyLanguage('id');
  expect([device.get('language_setting'), device.get('languageSetting')]).toEqual(['id', undefined]);
  Object.assign(globalThis, { localStorage: {} });
  applyLanguage('en');
  Reflect.deleteProperty(globalThis, 'localStorage');
  expect([device.get('language_setting'), device.get('languageSetting')]).toEqual(['en', 'en']);
});
