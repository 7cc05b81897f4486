import { fontThemes } from '@/core/theme/fontThemes';
import { UI_FONTS } from '@/core/theme/palettes';

test('the built app contains all fonts of the font themes', () => {
  const { plugins } = require('../../../app.config');
  const [, { fonts }] = plugins.find(([name]: [string]) => name === 'expo-font');
  const built = fonts.map((file: string) => file.replace(/.*\/|\.ttf/g, ''));
  const themes = [...Object.values(fontThemes).map(({ native }) => native), ...Object.values(UI_FONTS)];
  const usedFonts = themes.flatMap((theme) => Object.values(theme).filter((name) => String(name).includes('_')));
  expect(usedFonts.filter((name) => !built.includes(name))).toEqual([]);
  expect(usedFonts.length).toBeGreaterThan(20);
});
