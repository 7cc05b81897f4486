import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import '@/texts/catalogue/crossSell';
import { usePinSuggestionMutation, useSaveLinksMutation } from './api';
import type { CrossSellLink, Related } from './crossSellRecords';
import { crossSellErrorMessage } from './errors';
import { type DraftLink, draftLinkOf, linksToSave, nameOf, withLink } from './linksDraft';

/** The links of a product as its editor shows them: the saved ones until something is changed, then a list that waits for Save. */
export function useLinksDraft(productId: number, saved: CrossSellLink[], max: number) {
  const t = useT();
  const locale = useLocale();
  const sendLinks = useSaveLinksMutation(productId);
  const sendPin = usePinSuggestionMutation(productId);
  const writing = useOneAtATime();
  const [isSaving, setSaving] = useState(false);
  const [draft, setDraft] = useState<DraftLink[]>();
  const [messages, setMessages] = useState<{ error?: string; success?: string }>({});
  const links = draft ?? saved.map(draftLinkOf);

  const say = {
    onStart: () => setMessages(({ success }) => ({ success })),
    onDone: (success: string) => setMessages((before) => ({ ...before, success })),
    onFail: (error: string) => setMessages({ error }),
  };

  /** `write` answers with the words for its success. */
  const send = (write: () => Promise<string>) =>
    writing
      .run(async () => {
        say.onStart();
        say.onDone(await write());
      })
      .catch((error) => say.onFail(crossSellErrorMessage(error, locale)));

  function change(how: (links: DraftLink[]) => DraftLink[]) {
    setMessages({});
    setDraft((before) => how(before ?? links));
  }

  function add(related: Related) {
    if (links.length >= max) say.onFail(t('crossSell.maxLinks', { max }));
    else change((before) => withLink(before, related));
  }

  function pinSuggestion(related: Related) {
    if (draft) return add(related);
    send(async () => {
      await sendPin(related.related_product_id);
      // A list that was begun meanwhile gets the link too, or saving it would undo the pin.
      setDraft((begun) => begun && withLink(begun, related));
      return t('crossSell.pinned', { name: nameOf(related) });
    });
  }

  const saveLinks = () =>
    send(async () => {
      const kept = linksToSave(links);
      setSaving(true);
      await sendLinks(kept).finally(() => setSaving(false));
      setDraft(undefined);
      const count = links.length - kept.length;
      return count > 0 ? t('crossSell.savedDroppedDeleted', { count }) : t('crossSell.saved');
    });

  function discard() {
    setMessages({});
    setDraft(undefined);
  }

  return { links, isDirty: !!draft, busy: writing.busy, isSaving, messages, say, change, add, pinSuggestion, saveLinks, discard };
}
