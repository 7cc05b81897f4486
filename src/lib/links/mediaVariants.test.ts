/*
 * Checks which picture addresses are exchanged for a smaller copy, and which stay as they are.
 */
import { hasVariants, imageVariantUrl, isBucketImage } from './mediaVariants';

const SHOP = 'https://storage.korvanta.shop/media/p';

// An undefined result means that the address stays unchanged. A width of 300 on a 2x screen needs
// 600 pixels and gets the copy of 800, but 500 needs 1000, more than the largest copy has. A 3x
// screen counts as 2x, so 160 needs only 320.
test.each([
  [`${SHOP}/cake__v.png`, 120, 2, `${SHOP}/cake__v__w320.jpg`],
  [`${SHOP}/cake__v.png`, 300, 2, `${SHOP}/cake__v__w800.jpg`],
  [`${SHOP}/cake__v.png`, 500, 2, `${SHOP}/cake__v.png`],
  [`${SHOP}/cake__v.png`, 160, 3, `${SHOP}/cake__v__w320.jpg`],
  [`${SHOP}/cake__v.png`, 320, 0.5, `${SHOP}/cake__v__w320.jpg`],
  [`${SHOP}/cake__v.jpeg?t=5`, 100, 1, `${SHOP}/cake__v__w320.jpg?t=5`],
  ['HTTP://media.storage.korvanta.shop/cake__v.JPG', 100, 1, 'HTTP://media.storage.korvanta.shop/cake__v__w320.jpg'],
  [`${SHOP}/cake.png`, 100, 1, undefined],
  [`${SHOP}/cake__v__w320.jpg`, 100, 1, undefined],
  [`${SHOP}/cake__v.webp`, 100, 1, undefined],
  [`${SHOP}/Payment-Proofs/cake__v.png`, 100, 1, undefined],
  ['https://storage.korvanta.shop.elsewhere.test/media/cake__v.png', 100, 1, undefined],
  [`${SHOP}/cake__v.png`, Number.NaN, 1, undefined],
  [null, 100, 1, undefined],
])('the right copy of %s is loaded for a width of %d on a %dx screen', (url, width, ratio, variant) => {
  expect(imageVariantUrl(url, width, ratio)).toBe(variant ?? url);
});

// A PDF passes as a bucket file too, because that check looks only at the start of the address,
// not at the extension.
test('only files in the bucket are shop pictures, and only files named like "a__v.png" have smaller copies', () => {
  expect([isBucketImage(`${SHOP}/a.pdf`), hasVariants(`${SHOP}/a.png`), hasVariants(`${SHOP}/a__v.png#x`)]).toEqual([
    true,
    false,
    true,
  ]);
  expect([isBucketImage('https://elsewhere.test/media/a__v.png'), isBucketImage(undefined)]).toEqual([false, false]);
});
