import { StatusPill } from '@/kit/Badges';
import { Wrap } from '@/ui/Wrap';
import type { GeneratedCopy } from '../copy/captions';
import type { CopyEntry } from '../records';

/** The code that `ContentStudioModal` and `OfferPromoterModal` share. */

export type CopyToolProps = {
  open: boolean;
  defaultShopName?: string;
  onClose: () => void;
  onSaveToHistory?: (entry: CopyEntry) => void;
};

export const NO_COPY: GeneratedCopy = { caption: '', cta: '', hashtags: [] };

export const fullPost = ({ caption, hashtags }: GeneratedCopy): string =>
  [caption, hashtags.join(' ')].filter(Boolean).join('\n\n');

export const Hashtags = ({ tags }: { tags: string[] }) =>
  tags.length > 0 && (
    <Wrap>
      {tags.map((tag, i) => (
        <StatusPill key={i} tone="primary" label={tag} />
      ))}
    </Wrap>
  );
