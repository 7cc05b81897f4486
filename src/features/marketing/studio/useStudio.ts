import { useRef, useState } from 'react';
import { intOrNull } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { useToast } from '@/ui/toast/ToastProvider';
import { useGenerateMarketingCopyMutation } from '../api';
import { type GeneratedCopy, generateCaption } from '../copy/captions';
import { generateHashtags } from '../copy/hashtags';
import { NO_COPY } from './postCopy';

export type StudioTab = 'caption' | 'hashtags' | 'photo' | 'video';

const BLANK = { productName: '', promoLabel: '', price: '', url: '', description: '', keywords: '' };

/** The facts about an offer, and the text of the post. The text follows the facts until the user or the AI edits the text. */
export function useStudio(defaultShopName = '') {
  const toast = useToast();
  const generate = useGenerateMarketingCopyMutation();
  const [facts, setFacts] = useState({
    ...BLANK,
    shopName: defaultShopName,
    channel: 'instagram',
    tone: 'friendly',
    language: 'id' as AppLocale,
  });
  const [edited, setEdited] = useState<GeneratedCopy>();
  const [tab, setTab] = useState<StudioTab>('caption');
  const [enhancing, setEnhancing] = useState(false);
  const resets = useRef(0);

  const { channel, tone, language, productName, promoLabel, shopName, description, price, url } = facts;
  const hasSubject = [productName, promoLabel, shopName].some((name) => name.trim());
  const generated = hasSubject ? { ...generateCaption(facts), hashtags: generateHashtags(facts) } : NO_COPY;
  const copy = edited ?? generated;
  const offer = { channel, tone, product_name: productName, promo_label: promoLabel, shop_name: shopName, description };

  async function enhanceWithAi() {
    if (!hasSubject) return toast.error('Add a product name, promo, or shop name first');
    const resetsBefore = resets.current;
    setEnhancing(true);
    try {
      const response = await generate({ ...offer, language, price: intOrNull(price), target_url: url });
      // Ignore the response if the user has cleared the facts in the meantime.
      if (!response || resetsBefore !== resets.current) return;
      setEdited({
        caption: [response.headline, response.caption, response.cta].filter(Boolean).join('\n\n'),
        hashtags: response.hashtags?.length ? response.hashtags : generated.hashtags,
        cta: response.cta ?? '',
      });
      toast.success('AI copy generated');
    } catch {
      toast.error('Unable to generate AI copy');
    } finally {
      setEnhancing(false);
    }
  }

  function reset() {
    resets.current += 1;
    setFacts({ ...facts, ...BLANK, shopName: defaultShopName });
    setEdited(undefined);
    setTab('caption');
  }

  return {
    facts,
    set: (changes: Partial<typeof facts>) => setFacts((current) => ({ ...current, ...changes })),
    hasSubject,
    copy,
    briefInput: { ...offer, url },
    isEdited: !!edited,
    editCaption: (caption: string) => setEdited({ ...copy, caption }),
    followAgain: () => setEdited(undefined),
    tab,
    setTab,
    enhancing,
    enhanceWithAi,
    reset,
  };
}

export type Studio = ReturnType<typeof useStudio>;
