/*
 * Turns the facts about an offer into a marketing post and holds the state of that form. The
 * caption and hashtags are worked out again from the facts on each render, until an edited copy is
 * stored, which then wins. Hand edits and the AI request both write that copy, and discarding the
 * edits or a reset clears it. A reset also raises a counter, by which a running request notices
 * that the facts it was sent for are gone.
 */
import { useRef, useState } from 'react';
import { intOrNull } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { useToast } from '@/ui/toast/ToastProvider';
import { useGenerateMarketingCopyMutation } from '../api';
import { type GeneratedCopy, generateCaption } from '../copy/captions';
import { generateHashtags } from '../copy/hashtags';
import { NO_COPY } from './postCopy';

export type StudioTab = 'caption' | 'hashtags' | 'photo' | 'video';

const EMPTY_FACTS = { productName: '', promoLabel: '', price: '', url: '', description: '', keywords: '' };

/** The facts about an offer, and the text of the post. The text follows the facts until the user or the AI edits the text. */
export function useStudio(defaultShopName = '') {
  const toast = useToast();
  const generate = useGenerateMarketingCopyMutation();
  const [facts, setFacts] = useState({
    ...EMPTY_FACTS,
    shopName: defaultShopName,
    channel: 'instagram',
    tone: 'friendly',
    language: 'id' as AppLocale,
  });
  // Undefined means that the text still follows the facts.
  const [editedCopy, setEditedCopy] = useState<GeneratedCopy>();
  const [tab, setTab] = useState<StudioTab>('caption');
  const [enhancing, setEnhancing] = useState(false);
  // A ref, because a running request must see the current count. A state value would stay frozen
  // at the render in which the request began.
  const resetCount = useRef(0);

  const { channel, tone, language, productName, promoLabel, shopName, description, price, url } = facts;
  // A name of only spaces does not count as a subject.
  const hasSubject = [productName, promoLabel, shopName].some((name) => name.trim());
  const generated = hasSubject ? { ...generateCaption(facts), hashtags: generateHashtags(facts) } : NO_COPY;
  const copy = editedCopy ?? generated;
  const offer = { channel, tone, product_name: productName, promo_label: promoLabel, shop_name: shopName, description };

  async function enhanceWithAi() {
    if (!hasSubject) return toast.error('Add a product name, promo, or shop name first');
    const resetsBefore = resetCount.current;
    const isAbandoned = () => resetsBefore !== resetCount.current;
    setEnhancing(true);
    try {
      const response = await generate({ ...offer, language, price: intOrNull(price), target_url: url });
      // Ignore the response if the user has cleared the facts in the meantime.
      if (!response || isAbandoned()) return;
      // Empty parts drop out before the join, so a response without a headline gives the caption,
      // a blank line and the call to action. Without hashtags in the response, the ones generated
      // when the request began are kept.
      setEditedCopy({
        caption: [response.headline, response.caption, response.cta].filter(Boolean).join('\n\n'),
        hashtags: response.hashtags?.length ? response.hashtags : generated.hashtags,
        cta: response.cta ?? '',
      });
      toast.success('AI copy generated');
    } catch {
      if (!isAbandoned()) toast.error('Unable to generate AI copy');
    } finally {
      // After a reset, another request may be running.
      if (!isAbandoned()) setEnhancing(false);
    }
  }

  function reset() {
    resetCount.current += 1;
    // The response will be ignored, so do not keep the fields locked until it arrives.
    setEnhancing(false);
    // Channel, tone and language survive a reset, because the empty facts do not contain them.
    setFacts({ ...facts, ...EMPTY_FACTS, shopName: defaultShopName });
    setEditedCopy(undefined);
    setTab('caption');
  }

  return {
    facts,
    changeFacts: (changes: Partial<typeof facts>) => setFacts((current) => ({ ...current, ...changes })),
    hasSubject,
    copy,
    briefInput: { ...offer, url },
    isEdited: !!editedCopy,
    // The first edit stores the whole current copy, so from then on the hashtags stop following
    // the facts too.
    editCaption: (caption: string) => setEditedCopy({ ...copy, caption }),
    discardEdits: () => setEditedCopy(undefined),
    tab,
    setTab,
    enhancing,
    enhanceWithAi,
    reset,
  };
}

export type Studio = ReturnType<typeof useStudio>;
