import { useQueryClient } from '@tanstack/react-query';
import { screen } from '@testing-library/react-native';
import { useState } from 'react';
import { holdResponses, intercept, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ContentStudioModal } from './ContentStudioModal';
import { OfferPromoterModal } from './OfferPromoterModal';

const sheetProps = () => ({ open: true, onClose: jest.fn(), onSaveToHistory: jest.fn() });

test('the generated text follows the facts until the user or the AI edits the text', async () => {
  const props = sheetProps();
  await renderScreen(<ContentStudioModal {...props} />);
  await press('Save To History');
  expect(props.onSaveToHistory).not.toHaveBeenCalled();

  await type('Product Name', 'Kaos polos');
  await screen.findByDisplayValue(/Kaos polos.*Yuk cek/s);
  await type('Price', '99.000');
  await screen.findByDisplayValue(/Cuma Rp\s99\.000/);
  await type('Caption', 'Punyaku 😍');
  await type('Product Name', 'Topi rajut');
  await screen.findByText('📸 Instagram · 10/2200 · edited');
  await press('Reset To Template');
  await screen.findByDisplayValue(/Topi rajut.*Yuk cek/s);

  const restore = intercept(
    /generate-copy/,
    respondWith(200, { status: true, data: { caption: 'Hangat', cta: 'Beli', hashtags: [] } }),
  );
  const respond = holdResponses(/generate-copy/);
  await press('AI Enhance');
  await screen.findByText('Enhancing…');
  // The response replaces the text, so an edit would be lost.
  expect(screen.getByDisplayValue(/Topi rajut.*Yuk cek/s).props.editable).toBe(false);
  expect(screen.getByDisplayValue('99.000').props.editable).toBe(false);
  for (const name of ['Channel', 'Tone', 'Language']) expect(screen.getByLabelText(name)).toBeDisabled();
  respond();
  await screen.findByText('AI copy generated');
  restore();
  await press('Save To History');
  expect(props.onSaveToHistory).toHaveBeenCalledWith({
    channel: 'instagram',
    caption: 'Hangat\n\nBeli',
    cta: 'Beli',
    hashtags: expect.arrayContaining(['#TopiRajut']),
  });
});

test('after a reset, new facts can be typed at once, even if the AI has not responded yet', async () => {
  await renderScreen(<ContentStudioModal {...sheetProps()} />);
  await type('Product Name', 'Kaos polos');
  const respond = holdResponses(/generate-copy/);
  await press('AI Enhance');
  await screen.findByText('Enhancing…');
  await press('Reset');
  expect(screen.getByLabelText('Product Name').props.editable).not.toBe(false);
  await type('Product Name', 'Topi rajut');
  await screen.findByText('AI Enhance');
  respond();
});

test('the offer promoter opens once with the offer from the link, and writes a new text for another channel', async () => {
  const [sale] = testShop().store.where('flash-sales', 'shop_id', 1);
  const props = sheetProps();
  await renderScreen(<OfferPromoterModal {...props} initialTab="flash" initialOfferId={String(sale.id)} />);
  await type('Caption', 'Punyaku');
  await gone('Share Code');
  await press(/^Channel/);
  await press('WhatsApp');
  await press('Save To History');
  expect(props.onSaveToHistory).toHaveBeenCalledWith(
    expect.objectContaining({ channel: 'whatsapp', hashtags: [], caption: expect.stringContaining(sale.flash_sale_name) }),
  );

  await press('Flash Sales');
  await screen.findByText('Select an offer to generate promo copy.');
});

/** Creates a coupon when the user closes the offer promoter, and then shows the offer promoter with this coupon. */
function Host() {
  const [offerId, setOfferId] = useState<number>();
  const cache = useQueryClient();
  function promoteNew() {
    const coupon = { shop_id: 1, coupon_name: 'Baru jadi', coupon_code: 'BARUJADI', type: 1, amount: 5000 };
    setOfferId(testShop().store.add('coupons', coupon).id);
    cache.invalidateQueries();
  }
  return <OfferPromoterModal {...sheetProps()} initialOfferId={offerId} onClose={promoteNew} />;
}

test('the offer promoter opens with an offer that is newer than the cached list of offers', async () => {
  await renderScreen(<Host />);
  await screen.findAllByRole('radio');
  await press('Save To History');
  await screen.findByDisplayValue(/Pakai kode: BARUJADI/);
});

test('if the offers fail to load, the offer promoter does not say that there are no offers', async () => {
  const restore = intercept(/coupons/, noConnection);
  await renderScreen(<OfferPromoterModal {...sheetProps()} />);
  await screen.findByText('Coba lagi');
  await gone(/No coupons found/);
  restore();
});
