/*
 * Checks the merging of short style names and the picture sizes of product tiles.
 */
import { CLASSIC } from '@/pos/theme/themes';
import { css } from './notation';
import { tileMetrics } from './tileMetrics';

test('`css` converts the short names to styles, and later parts override earlier ones', () => {
  // The later `w` replaces only the width from `square`, so the height stays 4, and the `false`
  // part adds nothing.
  expect(css({ bg: 'red', square: 4, line: [1, 'blue'] }, false, { w: 8, lineTop: [2, 'green', 'dashed'], down: 3 })).toEqual({
    backgroundColor: 'red',
    width: 8,
    height: 4,
    borderWidth: 1,
    borderColor: 'blue',
    borderTopWidth: 2,
    borderTopColor: 'green',
    borderStyle: 'dashed',
    transform: [{ translateY: 3 }],
  });
});

// Flat tiles on a tablet: 132 * 0.9 = 118.8, rounded to 119. A list still reports the grid height,
// and an unknown kind gets the full height and 64 in lists.
test.each([
  ['flat', 'grid', 'tablet', { imageMode: 'cover', imageHeight: 119, listImageSize: 56 }],
  ['tag', 'compact', 'desktop', { imageHeight: 69 }],
  ['mono', 'list', 'mobile', { imageHeight: 118, listImageSize: 0 }],
  ['swatch', 'grid', 'tablet', { imageMode: 'thumb', imageHeight: 44 }],
  ['swatch', 'compact', 'tablet', { imageHeight: 0, listImageSize: 0 }],
  ['other', 'grid', 'desktop', { imageHeight: 138, listImageSize: 64 }],
])('a tile of the kind "%s" in the %s view on a %s has the picture sizes %j', (productTile, view, device, sizes) => {
  expect(tileMetrics({ ...CLASSIC, components: { productTile } }, view, device)).toMatchObject(sizes);
});
